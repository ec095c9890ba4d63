import { os } from '@/api/deviceInfo';
import { Style } from '@/ui/theme';

/** Of a card, with the room above its face. */
export const CARD_HEIGHT = Style.DEVICE_HEIGHT / (os === 'ios' ? 3.7 : 3.9);

/** Of the picture of a kind of card, as wide as the page. */
export const TYPE_HEIGHT = Style.DEVICE_HEIGHT / (os === 'ios' ? 3.5 : 3.7);
