import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '../Components/buttons/Button';
import { Header } from '../Components/layout/Header';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { Typography } from '../Components/texts/Typography';
import { gateStyles } from '../Onboarding/gateStyles';
import { Colors, Metrics } from '../Themes';

type Cta = { title: string; analyticsName: string; onPress: () => void };

export type WelcomeCtaContainerProps = {
  title: string;
  subtitle?: ReactNode;
  hintText?: string;
  primaryButton?: Cta;
  secondaryButton?: Cta;
  tertiaryButton?: Cta;
  /** A link below the hint. */
  hintCta?: { text: string; onPress: () => void };
  /** Without this, the page has no back button. */
  onBackButtonPress?: () => void;
};

const CtaButton = ({ cta, ...props }: ButtonProps & { cta?: Cta }) =>
  cta ? <Button {...props} {...cta} widthVariant="full" /> : null;

/** A page before the tabs that asks the member to make one choice. */
export function WelcomeCtaContainer({
  title,
  subtitle,
  hintText,
  primaryButton,
  secondaryButton,
  tertiaryButton,
  hintCta,
  onBackButtonPress,
}: WelcomeCtaContainerProps) {
  return (
    <ResponsiveScrollView
      style={gateStyles.page}
      contentContainerInnerStyle={[styles.column, !onBackButtonPress && gateStyles.belowStatusBar]}
    >
      {onBackButtonPress && <Header onBackButtonPress={onBackButtonPress} style={styles.header} />}
      <SignupLogoHeader title={title} subtitle={subtitle} />
      <CtaButton cta={primaryButton} variant="primary" testID="primaryBtn" />
      <CtaButton cta={secondaryButton} variant="secondary" testID="secondaryBtn" />
      <CtaButton cta={tertiaryButton} variant="tertiary" testID="tertiaryBtn" />
      <View style={styles.hint}>
        <Typography align="center">{hintText}</Typography>
        {hintCta?.text ? (
          <Typography variant="link" style={styles.link} role="link" testID="hintCta" onPress={hintCta.onPress}>
            {hintCta.text}
          </Typography>
        ) : null}
      </View>
    </ResponsiveScrollView>
  );
}

const styles = StyleSheet.create({
  column: { paddingHorizontal: Metrics.baseMargin, paddingBottom: Metrics.baseMargin, gap: Metrics.baseMargin },
  // The header has its own padding.
  header: { marginHorizontal: -Metrics.baseMargin },
  hint: { alignItems: 'center', gap: Metrics.baseMargin / 2 },
  link: { color: Colors.link },
});
