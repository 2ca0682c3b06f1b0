import { Dimensions, Platform } from 'react-native';

export const mainColor = '#ff6600';
export const priceColor = '#ff6600';

export const isAndroid = Platform.OS === 'android';
export const isIOS = Platform.OS === 'ios';
export const isWeb = Platform.OS === 'web';

/** Widest phone frame the browser build draws itself in. */
const FRAME_WIDTH = 430;

// In a browser the client sits in a phone-sized frame, so the frame is the window.
const window = Dimensions.get('window');
export const screenWidth = isWeb ? Math.min(window.width, FRAME_WIDTH) : window.width;
export const screenHeight = window.height;

/** The look of the client. Pages take colours, sizes and distances from here only. */
export const theme = {
  color: {
    main: mainColor,
    /** For words on `mainLight`. */
    mainDark: '#bd4800',
    mainLight: '#fff1e8',
    price: priceColor,
    danger: '#e02f2f',
    success: '#1fa463',
    info: '#2788ff',
    text: '#1f2329',
    textSecond: '#4e5562',
    textThird: '#686e78',
    textDisabled: '#bcc1c9',
    onMain: '#ffffff',
    line: '#eceef1',
    fill: '#f2f3f5',
    page: '#f5f6f8',
    card: '#ffffff',
    mask: 'rgba(0,0,0,0.4)',
  },
  /** Of strong buttons, from left to right. */
  gradient: ['#ff8400', '#ff4d00'],
  /** Of coloured heads and banners. */
  gradientHead: ['#ff9a3d', mainColor],
  /** Distances, in steps of four. */
  space: { xs: 4, sm: 8, md: 12, lg: 16, xl: 24, xxl: 32 },
  font: { xs: 11, sm: 12, md: 14, lg: 16, xl: 18, xxl: 22, title: 17 },
  radius: { sm: 4, md: 8, lg: 12, round: 999 },
  /** Least height of anything to press. */
  touch: 44,
  /** Height of a title bar without the safe area. */
  header: 44,
} as const;
