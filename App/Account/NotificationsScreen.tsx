import { Fragment, useEffect, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { Spinner } from '../Components/motion/Spinner';
import { BulletListItem } from '../Components/texts/BulletListItem';
import { Typography } from '../Components/texts/Typography';
import { _Analytics } from '../Core/analytics';
import { I18n } from '../I18n/I18n';
import { BellDrawing } from '../Images/accountDrawings';
import { NotificationsDrawing } from '../Images/NotificationsDrawing';
import { permissions } from '../Platform/permissions';
import { NotificationTypes } from '../Session/state/notifications';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import { AccountPage } from './AccountPage';
import { Divider, settingsStyles } from './Divider';
import { ToggleCard } from './ToggleCard';

const text = I18n.group('NotificationsScreen');

/** In page order. `service` limits a setting to members who have that service. */
const PREFERENCES = [
  { key: 'brandNewContent' },
  { key: 'challengeUpdates', service: 'wellness_challenges' },
  { key: 'habitReminders' },
  { key: 'importantAnnouncements' },
  { key: 'wbiReminders', service: 'wellbeing_index_assessment' },
] as const;

/** The service's name for a setting, such as "brand_new_content". */
export const getKeySnakeCase = (key: string) => key.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);

const reportView = (isAllowed: boolean) =>
  _Analytics.trackScreen(isAllowed ? 'NOTIFICATION PREFERENCES' : 'ENABLE PUSH');

/**
 * Whether the device allows notifications; undefined until it answers. Members change this in the system's settings.
 */
function useIsAllowed(): boolean | undefined {
  const isActive = useAppSelector(({ appSession }) => appSession.isActive);
  const [isAllowed, setIsAllowed] = useState<boolean>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: asks again each time the app is opened or left
  useEffect(() => {
    let isShown = true;
    permissions.notificationStatus().then((status) => isShown && setIsAllowed(status === 'granted'));
    return () => {
      isShown = false;
    };
  }, [isActive]);
  useEffect(() => {
    if (isAllowed !== undefined) reportView(isAllowed);
  }, [isAllowed]);
  return isAllowed;
}

function NotificationsNotAllowed() {
  const { width } = useWindowDimensions();
  const [intro, ...reasons] = text('notificationsNotAllowed.bulletPoints', { returnObjects: true });
  useEffect(() => reportView(false), []);

  return (
    <View style={settingsStyles.section}>
      <SignupLogoHeader
        title={text('title')}
        subtitle={<Typography variant="bodyNormalBold">{text('notificationsNotAllowed.body')}</Typography>}
      />
      <Typography>{intro}</Typography>
      <View role="list">
        {reasons.map((reason) => (
          <BulletListItem key={reason} text={reason} />
        ))}
      </View>
      <View style={settingsStyles.drawing}>
        <NotificationsDrawing
          width={Math.min(width, 600) - Metrics.baseMargin * 3}
          fillLine={Colors.text}
          fillLineInverted={Colors.textInverted}
        />
      </View>
      <Button
        title={text('notificationsNotAllowed.cta')}
        widthVariant="full"
        analyticsName="NotificationsScreen.goToDeviceSettings"
        onPress={() => permissions.openSettings()}
      />
    </View>
  );
}

function NotificationsAllowed() {
  const dispatch = useAppDispatch();
  const { loading, data } = useAppSelector(({ notifications }) => notifications.preferences);
  const { eligibleServices } = useAppSelector(selectPatientProfile);
  const [lastKey, setLastKey] = useState<string>();
  useEffect(() => reportView(true), []);

  const preferences = PREFERENCES.filter(
    ({ key, ...only }) =>
      Object.hasOwn(data, key) && (!('service' in only) || Object.hasOwn(eligibleServices, only.service)),
  );

  function change(key: string, value: boolean) {
    setLastKey(key);
    _Analytics.trackEvent('button_click', { button_value: `${key} ${value}` });
    dispatch(NotificationTypes.updateNotificationPreference({ [getKeySnakeCase(key)]: value }));
  }

  const texts = (key: string) => ({
    title: text(`notificationsAllowed.${key}.title`),
    description: text(`notificationsAllowed.${key}.description`),
    label: text(`notificationsAllowed.${key}.label`),
  });
  const hasTexts = (key: string) =>
    ['title', 'description'].every((part) => I18n.exists(`NotificationsScreen.notificationsAllowed.${key}.${part}`));

  return (
    <>
      <ToggleCard {...texts('messagesAndVideoCalls')} isToggled disabled testID="NOTIFICATIONS_MESSAGES_VIDEO_CALLS" />
      {preferences.length > 1 && <Divider />}
      {preferences.map(
        ({ key }) =>
          hasTexts(key) && (
            <Fragment key={key}>
              <ToggleCard
                {...texts(key)}
                isToggled={Boolean(data[key])}
                isLoading={loading && key === lastKey}
                onToggleChange={() => change(key, !data[key])}
                testID={`notifications${key}`}
              />
              <Divider />
            </Fragment>
          ),
      )}
    </>
  );
}

/** Which notifications the member wants to receive. */
export function NotificationsScreen() {
  const isAllowed = useIsAllowed();
  return (
    <AccountPage style={settingsStyles.column}>
      <View style={settingsStyles.drawing}>
        <BellDrawing />
      </View>
      <Typography variant="h2">{text('header.title')}</Typography>
      <Typography style={{ marginTop: Metrics.baseMargin }}>{text('header.subtitle')}</Typography>
      <Divider />
      {isAllowed === undefined && <Spinner size="large" testID="loading" style={settingsStyles.drawing} />}
      {isAllowed === false && <NotificationsNotAllowed />}
      {isAllowed && <NotificationsAllowed />}
    </AccountPage>
  );
}

export default NotificationsScreen;
