import type { ComponentType } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { type PlainButtonProps, PrimaryButton, SecondaryButton, TertiaryButton } from '../Components/buttons/Buttons';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { getImageAspectRatio } from '../Components/pictures/getImageAspectRatio';
import { BulletListItem } from '../Components/texts/BulletListItem';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { openLink } from '../Core/openLink';
import { I18n } from '../I18n/I18n';
import { navigate, reset } from '../Navigation/navigation';
import type { ScreenNavigation } from '../Navigation/screenOptions';
import { openExternal } from '../Platform/links';
import { contactSupport } from './contactSupport';
import { gateStyles, wideButton } from './gateStyles';
import {
  type ButtonAction,
  ButtonActions,
  type InfoWarningButton,
  type InfoWarningConfig,
  infoWarningConfigs,
} from './infoWarnings';

const looks: Record<ButtonAction, [button: ComponentType<PlainButtonProps>, analyticsName: string]> = {
  [ButtonActions.tryAgain]: [PrimaryButton, 'Try again or contact us'],
  [ButtonActions.contactUs]: [PrimaryButton, 'Try again or contact us'],
  [ButtonActions.moreInfo]: [TertiaryButton, 'More Info'],
  [ButtonActions.callSupport]: [TertiaryButton, 'Call Support'],
  [ButtonActions.dob]: [PrimaryButton, 'Try again, dob signup'],
  [ButtonActions.enrolmentCode]: [SecondaryButton, 'I have an access code'],
};

type OwnProps = {
  /** Replaces the page that belongs to the route. */
  errorConfig?: InfoWarningConfig;
  /** How many screens "Try again" goes back. */
  popBy?: number;
};
type Props = OwnProps & { navigation: ScreenNavigation; route: { key: string; name: string; params?: OwnProps } };

/** Explains an error before the tabs, and offers ways to continue. */
export function GenericInfoWarningScreen({ navigation, route, ...own }: Props) {
  const { errorConfig, popBy = 1 } = { ...route.params, ...own };
  const config = errorConfig ?? infoWarningConfigs[route.name]?.();
  if (!config) return null;

  const supportNumber = AppConfig.PHONE_NUMBERS?.support;
  const press = ({ action, url = '' }: InfoWarningButton) => {
    switch (action) {
      case ButtonActions.tryAgain:
        return popBy > 1 ? navigation.pop(popBy) : navigation.goBack();
      case ButtonActions.contactUs:
        return contactSupport();
      case ButtonActions.moreInfo:
        return openLink(url);
      case ButtonActions.callSupport:
        return void openExternal(`tel:${supportNumber}`).catch(() => {});
      case ButtonActions.dob:
        return reset({ index: 0, routes: [{ name: 'welcome' }] });
      case ButtonActions.enrolmentCode:
        return navigate('enrolmentCode');
    }
  };

  return (
    <ResponsiveScrollView
      style={gateStyles.page}
      contentContainerInnerStyle={gateStyles.column}
      bounces={false}
      keyboardShouldPersistTaps="handled"
    >
      <Image
        source={config.icon}
        alt={I18n.t('ProductName')}
        style={[styles.icon, { width: ICON_HEIGHT * getImageAspectRatio(config.icon) }]}
      />
      <Typography variant="h1" testID="ERROR">
        {config.title}
      </Typography>
      <Typography testID="ERROR_SUBTITLE">{config.subtitle}</Typography>
      {config.instruction && (
        <View role="list">
          <Typography variant="bodyNormalBold" style={styles.instruction}>
            {config.instruction}
          </Typography>
          {config.bulletPoints?.map((bullet) => (
            <BulletListItem key={bullet}>{bullet}</BulletListItem>
          ))}
        </View>
      )}
      {config.body && <Typography variant="bodyNormalBold">{config.body}</Typography>}
      {config.subbody && <Typography>{config.subbody}</Typography>}
      <View>
        {config.buttons.map((button) => {
          if (button.action === ButtonActions.callSupport && !supportNumber) return null;
          const [look, analyticsName] = looks[button.action];
          const ButtonClass = button.buttonClass ?? look;
          return (
            <ButtonClass
              key={button.title}
              style={wideButton}
              title={button.title}
              analyticsName={analyticsName}
              onPress={() => press(button)}
            />
          );
        })}
      </View>
    </ResponsiveScrollView>
  );
}

const ICON_HEIGHT = 45;

const styles = StyleSheet.create({
  icon: { height: ICON_HEIGHT, alignSelf: 'flex-start' },
  instruction: { marginBottom: 8 },
});

export default GenericInfoWarningScreen;
