import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { Glyph } from '../Components/pictures/Glyph';
import { Typography } from '../Components/texts/Typography';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { _Analytics } from '../Core/analytics';
import { I18n } from '../I18n/I18n';
import { selectHistory } from '../Messaging/state/history';
import { navigate } from '../Navigation/navigation';
import type { ScreenProps } from '../Navigation/screenOptions';
import { useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import { AppointmentCard } from './AppointmentCard';

/** Icons for the texts of `prepareList`, in the same order. */
const PREPARATIONS = [
  'bell-badge',
  'camera',
  'microphone',
  'map-marker',
  'shield-home',
  'wifi',
  'headphones',
  'card-account-details',
];

/** Shows one appointment and how to prepare for it. */
export function UpcomingAppointmentScreen({ route, navigation }: ScreenProps<'upcomingAppointment'>) {
  const { appointment } = route.params ?? {};
  const { appointments } = useAppSelector(selectHistory);

  // An appointment that was moved or cancelled elsewhere closes the screen, but only after a refresh of the list.
  const known = useRef(appointments);
  const isGone =
    !appointment || (appointments !== known.current && !appointments.upcoming.some(({ id }) => id === appointment.id));
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isGone && isFocused && navigation.canGoBack()) navigation.goBack();
  }, [isGone, isFocused, navigation]);

  if (!appointment) return null;
  const [question, openChat] = I18n.t('UpcomingAppointmentScreen.openChat', { returnObjects: true });
  return (
    <NoticeBarContainer>
      <ResponsiveScrollView contentContainerInnerStyle={styles.page}>
        <AppointmentCard appointment={appointment} disabled showButtons />
        <View style={styles.preparation}>
          <Typography variant="h3">{I18n.t('UpcomingAppointmentScreen.prepare')}</Typography>
          {I18n.t('UpcomingAppointmentScreen.prepareList', { returnObjects: true }).map((text, index) => (
            <View key={text} style={styles.row}>
              <Glyph name={PREPARATIONS[index] ?? ''} size={20} color={Colors.accent} />
              <Typography variant="subheader" style={styles.text}>
                {text}
              </Typography>
            </View>
          ))}
          <Typography variant="bodySmall" style={styles.terms}>
            {I18n.t('UpcomingAppointmentScreen.terms')}
          </Typography>
          {appointment.episode_id && (
            <Typography style={styles.question}>
              {question}{' '}
              <Typography
                variant="subheaderBold"
                role="link"
                style={styles.link}
                onPress={() => {
                  _Analytics.trackEvent('button_click', { button_value: 'UpcomingAppointmentScreen.openChat' });
                  navigate('conversation', { channelId: appointment.episode_id });
                }}
                testID="OPEN_CHAT"
              >
                {openChat}
              </Typography>
            </Typography>
          )}
        </View>
      </ResponsiveScrollView>
    </NoticeBarContainer>
  );
}

export default UpcomingAppointmentScreen;

const { baseMargin } = Metrics;
const ruled = { paddingVertical: baseMargin, borderBottomWidth: 1, borderBottomColor: Colors.elementsBorder };

const styles = StyleSheet.create({
  page: { padding: baseMargin, paddingBottom: baseMargin * 3 },
  preparation: { marginTop: baseMargin * 2, marginLeft: baseMargin },
  row: { ...ruled, flexDirection: 'row', alignItems: 'center', gap: baseMargin },
  text: { flexShrink: 1 },
  terms: ruled,
  question: { marginTop: baseMargin },
  link: { textDecorationLine: 'underline' },
});
