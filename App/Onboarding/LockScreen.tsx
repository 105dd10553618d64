import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Glyph } from '../Components/pictures/Glyph';
import { Typography } from '../Components/texts/Typography';
import { StartupTypes } from '../Core/state/app';
import { I18n } from '../I18n/I18n';
import { useAppDispatch } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';

/** Gives members time to recognise the screen before the system asks for their face or finger. */
const PROMPT_AFTER_MILLISECONDS = 2000;

/** Covers everything until the device has recognised the member. */
export function LockScreen() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const timer = setTimeout(() => dispatch(StartupTypes.triggerAppLock()), PROMPT_AFTER_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [dispatch]);

  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.veil} />
      <Glyph name="lock" size={40} color={Colors.text} />
      <Typography variant="h2" align="center">
        {I18n.t('LockScreen.title')}
      </Typography>
      <Typography align="center">{I18n.t('LockScreen.subtitle')}</Typography>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.baseMargin,
    padding: Metrics.baseMargin,
  },
  veil: { ...StyleSheet.absoluteFill, zIndex: -1, backgroundColor: Colors.appBg, opacity: 0.4 },
});

export default LockScreen;
