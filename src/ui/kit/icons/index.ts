export { CloseIcon } from './CloseIcon';
export { DeliveryConditions } from './DeliveryConditions';
export { ExclamationSign } from './ExclamationSign';
export { GiftBox } from './GiftBox';
export { Information } from './Information';
export { LegalPaper } from './LegalPaper';
export { Lock } from './Lock';
export { Trebol } from './Trebol';
