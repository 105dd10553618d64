import { StyleSheet, View } from 'react-native';
import { Spinner } from '../motion/Spinner';

/**
 * Lies over a screen while a change is on its way, and takes every touch. The header above stays free: whoever can't wait
 * may go back. A keyboard still reaches what lies beneath, so buttons are disabled as well.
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
