/**
 * The parts of React Native that the styling package uses. It would import all of React Native, with every list, input
 * and animation, into the browser's first script. If an element is missing here, `styled.X` fails immediately.
 */
export { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
