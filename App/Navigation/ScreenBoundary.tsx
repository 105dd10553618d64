import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { Boundary } from '../Components/layout/Boundary';
import { AlertView } from '../Components/texts/AlertView';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { Metrics } from '../Themes';
import { navigationRef } from './navigation';

type FailureProps = { text: string; testID?: string; onRetry: () => void };

/** Replaces a screen that has failed, and offers to try again or go back. */
export function ScreenFailure({ text, testID, onRetry }: FailureProps) {
  return (
    <AlertView style={styles.centred} spoken={text}>
      <Typography variant="bodyNormal" style={styles.sentence}>
        {text}
      </Typography>
      <Button title={I18n.t('error.alert.tryAgain')} onPress={onRetry} testID={testID} />
      {navigationRef.isReady() && navigationRef.canGoBack() && (
        <Button title={I18n.t('AccessibilityIcons.back')} variant="tertiary" onPress={() => navigationRef.goBack()} />
      )}
    </AlertView>
  );
}

type Props = { children: ReactNode; route: { name: string } };

/** Surrounds each screen, so that an error in one doesn't affect the others. */
export const ScreenBoundary = ({ children, route }: Props) => (
  <Boundary
    name={route.name}
    fallback={(tryAgain) => <ScreenFailure text={I18n.t('error.generic')} onRetry={tryAgain} />}
  >
    {children}
  </Boundary>
);

const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: Metrics.baseMargin },
  sentence: { textAlign: 'center', marginBottom: Metrics.baseMargin },
});
