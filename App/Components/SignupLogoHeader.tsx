import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import styled from 'styled-components/native';
import { I18n } from '../I18n/I18n';
import { Images } from '../Themes/images';
import { getImageAspectRatio } from './getImageAspectRatio';
import { Typography } from './Typography';

type SignupLogoHeaderProps = { title?: ReactNode; subtitle?: ReactNode; style?: StyleProp<ViewStyle> };

/** The logo, title and subtitle at the top of the screens that lead into the app. */
export function SignupLogoHeader({ title, subtitle, style }: SignupLogoHeaderProps) {
  return (
    <Container style={style}>
      <LogoImage source={Images.logoBlue} alt={I18n.t('ProductName')} />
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

const LogoImage = styled.Image.attrs({ resizeMode: 'contain' })`
  height: 45px;
  width: ${45 * getImageAspectRatio(Images.logoBlue)}px;
  margin: ${({ theme }) => theme.metrics.baseMargin}px 0;
  align-self: flex-start;
`;

export default SignupLogoHeader;
