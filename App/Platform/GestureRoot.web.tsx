/** Gestures in a browser need no common root, and the package for them is heavy. */
export { View as GestureRoot } from 'react-native';
