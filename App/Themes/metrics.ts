import { Dimensions } from 'react-native';
import { device } from '../Platform/device';
import { systemLook } from '../Platform/systemLook';

const { width, height } = Dimensions.get('window');
const bottomSpace = systemLook.bottomInset();

/** Sizes in layout units, measured when the app starts. They don't change when the phone is turned. */
export const Metrics = {
  tabletView: { min: 600, max: 956 },
  mobileView: { min: 0, max: 600 },
  baseMargin: 16,
  section: 25,
  horizontalLineHeight: 1,
  screenWidth: Math.min(width, height),
  screenHeight: Math.max(width, height),
  navBarHeight: height / 14,
  statusBarHeight: systemLook.statusBarHeight() + (device.platform === 'ios' ? 5 : 0),
  bottomSpace,
  tabBarHeight: 76 + bottomSpace,
  buttonRadius: 4,
  radius: { medium: 10 },
  avatar: { height: 40, width: 40, borderRadius: 20 },
  buttons: { height: 48, radius: 30 },
  icons: { tiny: 15, small: 20, medium: 30, large: 45, xl: 60 },
  images: { small: 20, medium: 40, large: 60, logo: 300 },
  carouselDot: { size: 8, borderRadius: 4, margin: 6 },
};

export default Metrics;
