export { AnniversaryScratchesScreen } from './hub/AnniversaryScratchesScreen';
export { ScratchesList } from './participations/ScratchesList';
