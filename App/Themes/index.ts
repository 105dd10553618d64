export { ApplicationStyles } from './applicationStyles';
export { Colors } from './colors';
export { ComponentConfigs } from './componentConfigs';
export { Fonts } from './fonts';
export { Images } from './images';
export { Metrics } from './metrics';
