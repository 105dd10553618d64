export { ApplicationStyles } from './applicationStyles';
export { colorScheme } from './colorScheme';
export { Colors } from './colors';
export { ComponentConfigs } from './componentConfigs';
export { Fonts } from './fonts';
export { Images } from './images';
export { Metrics } from './metrics';
