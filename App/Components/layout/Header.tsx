import { useNavigation } from '@react-navigation/native';
import { memo, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import styled from 'styled-components/native';
import { I18n } from '../../I18n/I18n';
import { Colors } from '../../Themes/colors';
import { Images } from '../../Themes/images';
import { Metrics } from '../../Themes/metrics';
import { Button, type ButtonProps } from '../buttons/Button';
import { Typography } from '../texts/Typography';
import { useScreenView } from './useScreenView';

const { baseMargin, statusBarHeight } = Metrics;

export const StyledContainer = styled.View<{ hasBackButton: boolean; isModal?: boolean }>`
  flex-direction: row;
  justify-content: space-between;
  position: relative;
  background-color: ${Colors.appBg};
  padding-top: ${({ theme, isModal }) => 2 * baseMargin + (theme.isSmallScreen && !isModal ? statusBarHeight : 0)}px;
  padding-left: ${({ hasBackButton }) => (hasBackButton ? baseMargin / 2 : baseMargin * 1.5)}px;
`;

export const StyledRowContainer = styled.View`
  flex-direction: row;
  align-items: center;
  justify-content: center;
  flex: 1;
`;

/** Keeps a long title within the width of the content below. */
export const StyledHeaderContainer = styled.View`
  flex: 1;
  padding-right: ${baseMargin}px;
`;

export const StyledRightButtonContainer = styled.View`
  justify-content: center;
`;

export const StyledTypography = styled(Typography)<{ addSpace?: boolean }>`
  padding-left: ${({ addSpace }) => (addSpace ? baseMargin / 2 : 0)}px;
`;

export type HeaderProps = {
  title?: string;
  /** Shown below the title. */
  subHeader?: ReactNode;
  hideBackButton?: boolean;
  backButtonDisabled?: boolean;
  /** Without it, the button goes back one screen. */
  onBackButtonPress?: () => void;
  /** Replaces the back button. */
  headerLeft?: () => ReactNode;
  /** Replaces the button on the right. */
  headerRight?: () => ReactNode;
  rightButtonOnPress?: ButtonProps['onPress'];
  rightButtonIcon?: ButtonProps['icon'];
  rightButtonIconVariant?: ButtonProps['iconVariant'];
  /** Only shown on big screens. */
  rightButtonTitle?: string;
  rightButtonAnalytics?: string;
  rightButtonDisabled?: boolean;
  /** Phones show the screen as a sheet, which begins below the status bar. */
  isModal?: boolean;
  style?: StyleProp<ViewStyle>;
};

function BackButton({ onBackButtonPress, backButtonDisabled }: HeaderProps) {
  const navigation = useNavigation();
  return (
    <Button
      variant="tertiary"
      widthVariant="circle"
      icon={Images.backIcon}
      iconVariant="image"
      disabled={backButtonDisabled}
      onPress={() => (onBackButtonPress ? onBackButtonPress() : navigation.goBack())}
      analyticsName="Back"
      testID="BACK_BTN"
      accessibilityLabel={I18n.t('AccessibilityIcons.back')}
    />
  );
}

function RightButton(props: HeaderProps) {
  const { isBigScreen } = useScreenView();
  if (!props.rightButtonIcon || !props.rightButtonOnPress) return null;
  return (
    <Button
      variant="tertiary"
      widthVariant="content"
      title={isBigScreen && props.rightButtonTitle}
      icon={props.rightButtonIcon}
      iconVariant={props.rightButtonIconVariant}
      onPress={props.rightButtonOnPress}
      disabled={props.rightButtonDisabled}
      analyticsName={props.rightButtonAnalytics}
      testID="TOOLBAR_RIGHT_BUTTON"
      accessibilityLabel={props.rightButtonTitle}
    />
  );
}

function ScreenHeader(props: HeaderProps) {
  const { title, subHeader, hideBackButton, headerLeft, headerRight, isModal, style } = props;
  return (
    <StyledContainer hasBackButton={Boolean(headerLeft) || !hideBackButton} isModal={isModal} style={style}>
      <StyledRowContainer>
        {headerLeft ? headerLeft() : !hideBackButton && <BackButton {...props} />}
        <StyledHeaderContainer>
          {title ? <Typography variant="h1">{title}</Typography> : null}
          {subHeader}
        </StyledHeaderContainer>
      </StyledRowContainer>
      <StyledRightButtonContainer>
        {headerRight ? headerRight() : <RightButton {...props} />}
      </StyledRightButtonContainer>
    </StyledContainer>
  );
}

export const Header = memo(ScreenHeader);

/** For the tabs, whose content begins right below. */
export const HeaderWithoutBottomPadding = memo(styled(ScreenHeader)`
  padding-bottom: 0;
`);

export default Header;
