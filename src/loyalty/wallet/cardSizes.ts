import { os } from '@/api/deviceInfo';
import { Style } from '@/ui/theme';

/** Minimum height of a wallet card's front, with the space above it. */
export const CARD_HEIGHT = Style.DEVICE_HEIGHT / (os === 'ios' ? 3.7 : 3.9);

/** Height of a card type's image at full width. */
export const CARD_TYPE_HEIGHT = Style.DEVICE_HEIGHT / (os === 'ios' ? 3.5 : 3.7);
