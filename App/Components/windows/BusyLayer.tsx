import { StyleSheet, View } from 'react-native';
import { Spinner } from '../motion/Spinner';

/**
 * Blocks touches on a screen while a change is being saved. It leaves the header free, so that members can go back.
 * Keyboards still reach the buttons below, so those must be disabled as well.
 */
export function BusyLayer({ isShown, testID = 'BUSY_LAYER' }: { isShown: boolean; testID?: string }) {
  if (!isShown) return null;
  return (
    <View style={styles.layer} testID={testID}>
      <Spinner size="large" color="white" />
    </View>
  );
}

export default BusyLayer;

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
});
