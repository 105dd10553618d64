/** In browsers, gestures need no common root, and the package for them is large. */
export { View as GestureRoot } from 'react-native';
