import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import styled from 'styled-components/native';
import { Metrics } from '../../Themes/metrics';
import { Logo } from '../pictures/Logo';
import { Typography } from '../texts/Typography';

type SignupLogoHeaderProps = { title?: ReactNode; subtitle?: ReactNode; style?: StyleProp<ViewStyle> };

/** Logo, title and subtitle for the sign-up screens. */
export function SignupLogoHeader({ title, subtitle, style }: SignupLogoHeaderProps) {
  return (
    <Container style={style}>
      <Logo style={styles.logo} />
      <Typography variant="h1" role="heading">
        {title}
      </Typography>
      <Typography>{subtitle}</Typography>
    </Container>
  );
}

const Container = styled.View`
  margin-bottom: ${({ theme }) => theme.metrics.baseMargin}px;
  gap: ${({ theme }) => theme.metrics.baseMargin}px;
`;

const styles = StyleSheet.create({ logo: { marginVertical: Metrics.baseMargin, alignSelf: 'flex-start' } });

export default SignupLogoHeader;
