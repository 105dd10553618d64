import { type ReactNode, useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { Card } from '../Components/cards/Card';
import { Typography } from '../Components/texts/Typography';
import { _Analytics } from '../Core/analytics';
import { Metrics } from '../Themes';

type InfoCardProps = {
  /** The card's name in reports about banners. */
  analyticsName?: string;
  title: string;
  subtitle?: string;
  customSubtitle?: ReactNode;
  icon: ReactNode;
  buttonText?: string;
  onButtonPressed?: () => void;
  buttonAnalyticsName?: string;
  busy?: boolean;
  /** If all three are set, the card ends with this text and a link. */
  linkText?: string;
  linkCta?: string;
  onLinkPressed?: () => void;
  style?: StyleProp<ViewStyle>;
  testId?: string;
};

/** Tells members about the state of their coverage, and offers the next step. */
export function InfoCard(props: InfoCardProps) {
  const { title, subtitle, customSubtitle, icon, buttonText, linkText, linkCta, onLinkPressed } = props;
  const firstName = useRef(props.analyticsName);
  useEffect(() => {
    if (firstName.current) _Analytics.attachEntity('banner_context', { banner_name: firstName.current });
    else _Analytics.detachEntity('banner_context');
  }, []);

  return (
    <Card style={[styles.card, props.style]} testID={props.testId}>
      {icon}
      <View testID="content">
        <Typography variant="subheaderBold" align="center">
          {title}
        </Typography>
        {subtitle && (
          <Typography align="center" style={styles.subtitle}>
            {subtitle}
          </Typography>
        )}
        {customSubtitle}
      </View>
      {!!buttonText && (
        <Button
          variant="oomph"
          title={buttonText}
          isLoading={props.busy}
          analyticsName={props.buttonAnalyticsName}
          onPress={props.onButtonPressed}
        />
      )}
      {linkText && linkCta && onLinkPressed && (
        <Typography align="center">
          {linkText}{' '}
          <Typography variant="bodyNormalBold" style={styles.link} role="link" onPress={onLinkPressed}>
            {linkCta}
          </Typography>
        </Typography>
      )}
    </Card>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: baseMargin, margin: baseMargin, padding: baseMargin * 1.5, borderRadius: 20 },
  subtitle: { marginVertical: 12 },
  link: { textDecorationLine: 'underline', textTransform: 'capitalize' },
});
