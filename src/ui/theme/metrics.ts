import { Platform } from 'react-native';
import { getWindowSize } from '@/platform/window';
import { isIphoneX } from '@/platform/window/isIphoneX';
import type { WindowSize } from '@/platform/window/types';

const getScaleRatio = (size: number, small: number, medium: number): number => {
  if (size < small) return 0.75;
  return size < medium ? 0.875 : 1;
};

const isOldIos = (): boolean => Platform.OS === 'ios' && parseInt(Platform.Version, 10) < 11;

/** Minimum height for all calculations except `RATIO_Y`, in points. In browsers, the window can be lower. */
const MIN_HEIGHT = 568;

/** Width of the narrowest phones, in points. */
const MIN_WIDTH = 320;

/** Swaps width and height of a window in landscape orientation. */
const toPortrait = ({ width, height }: WindowSize): WindowSize =>
  width > height ? { width: Math.min(width, Math.max(height, MIN_WIDTH)), height: width } : { width, height };

/**
 * Returns sizes, paddings and font sizes for a window, in points. They are the same in portrait and in landscape
 * orientation, because the phone can be turned at any time.
 */
export function calculateMetrics(window: WindowSize) {
  const { width, height: windowHeight } = toPortrait(window);
  const height = Math.max(windowHeight, MIN_HEIGHT);
  const RATIO_X = getScaleRatio(width, 320, 375);
  const UNIT = 16 * RATIO_X;
  const PADDING = UNIT * 1.25;
  const PADDING_LESS2 = UNIT * 0.2;
  const CARD_WIDTH = width - 2 * PADDING;

  return {
    DEVICE_WIDTH: width,
    DEVICE_HEIGHT: height,
    RATIO_X,
    RATIO_Y: getScaleRatio(windowHeight, 480, 568),
    /** 16 points, or less if the window is narrower than 375. */
    UNIT,

    PADDING_LESS0: UNIT,
    PADDING_LESS1: UNIT * 0.1,
    PADDING_LESS2,
    PADDING_LESS25: UNIT * 0.25,
    PADDING_LESS3: UNIT * 0.3,
    PADDING_LESS4: UNIT * 0.4,
    PADDING_LESS5: UNIT * 0.5,
    PADDING_LESS6: UNIT * 0.6,
    PADDING_LESS7: UNIT * 0.7,
    PADDING_LESS8: UNIT * 0.8,
    PADDING_LESS9: UNIT * 0.9,
    PADDING,
    PADDING1: UNIT * 1.5,
    PADDING2: UNIT * 1.75,
    PADDING3: UNIT * 2,
    PADDING4: UNIT * 2.5,
    PADDING5: UNIT * 3,

    FONT_FAMILY: 'system font',
    FONT_SIZE_SMALLER_2: UNIT * 0.4,
    FONT_SIZE_SMALLER_1: UNIT * 0.65,
    FONT_SIZE_SMALLER: UNIT * 0.75,
    FONT_SIZE_SMALL: UNIT * 0.875,
    FONT_SIZE: UNIT,
    FONT_SIZE_TITLE: UNIT * 1.25,
    FONT_SIZE_TITLE_BIG: UNIT * 1.5,
    FONT_SIZE_TITLE_BIGGER: UNIT * 1.75,
    FONT_SIZE_TITLE_BIGGER2: UNIT * 1.9,
    FONT_SIZE_TITLE_BIGGEST: UNIT * 2.25,
    FONT_SIZE_TITLE_MEGA_BIGGEST: UNIT * 3.5,

    CARD_PADDING_X: UNIT * 1.875,
    CARD_PADDING_Y: UNIT * 1.25,
    CARD_WIDTH,
    CARD_HEIGHT: CARD_WIDTH * 0.6,
    NAV_BAR_HEIGHT: 54,
    NAV_BAR_STATUS_HEIGHT: 25,
    PADDING_TOP_SAFE_AREA: isOldIos() ? 15 : 0,
    TABLE_HEIGHT: (height - (isIphoneX(width, height) ? 380 : 310)) / 7,
    CALENDAR_DAYS: (width - 65) / 6,
    CALENDAR_HOURS: (width - 50) / 2,
    ANNIVERSARY: (width - (4 * PADDING + 12 * PADDING_LESS2)) / 6,
    ICON_SIZE: height / 34,
  } as const;
}

/** Calculated once at the start. Rotating the phone or splitting the screen changes nothing. */
export const Style = calculateMetrics(getWindowSize());
