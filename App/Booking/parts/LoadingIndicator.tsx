import { ActivityIndicator, type ActivityIndicatorProps, StyleSheet, View } from 'react-native';
import { I18n } from '../../I18n/I18n';
import { Colors } from '../../Themes';

/** Centred in the remaining space. */
export const LoadingIndicator = (props: ActivityIndicatorProps) => (
  <View style={styles.container}>
    <ActivityIndicator
      size="large"
      color={Colors.text}
      accessibilityLabel={I18n.t('LoadingScreen.title')}
      testID="loading-indicator"
      {...props}
    />
  </View>
);

const styles = StyleSheet.create({ container: { flexGrow: 100, alignItems: 'center', justifyContent: 'center' } });
