import { AnniversaryReducer } from './anniversary/anniversary.state';
import { BlackFridayReducer } from './blackFriday/blackFriday.state';
import { RegisterCodeReducer } from './raffle/registerCode.state';
import { RGPDFormReducer } from './raffle/rgpdForm.state';
import { ScratchesReducer } from './scratches/scratches.state';

export const campaignsSlices = [
  AnniversaryReducer,
  ScratchesReducer,
  RegisterCodeReducer,
  RGPDFormReducer,
  BlackFridayReducer,
] as const;
