/** Phones move through a group by themselves. */
export { View as ArrowGroup } from 'react-native';
