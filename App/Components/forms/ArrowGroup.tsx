/** Only browsers need code for the arrow keys. */
export { View as ArrowGroup } from 'react-native';
