/**
 * What the styling package takes from the toolkit. It asks for the toolkit as a whole, which would bring every list,
 * input and animation into the browser's first script. An element that is missing here makes `styled.X` fail at once.
 */
export { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
