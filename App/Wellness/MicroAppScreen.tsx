import { isRecord } from '@tessarin/shape';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { AppointmentBooking } from '../Booking/AppointmentBooking';
import type { BookingHostProps } from '../Booking/bookingProps';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { withModalToast } from '../Components/windows/withModalToast';
import { _Analytics } from '../Core/analytics';
import { _Sprig } from '../Core/surveys';
import { I18n } from '../I18n/I18n';
import type { ScreenProps } from '../Navigation/screenOptions';
import { openExternal } from '../Platform/links';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import { MicroApp } from './MicroApp';

/** The only events that micro-apps may report. */
const REPORTED = ['Health Resource Search Requested', 'Health Resource Result Clicked'];

function trackEvent(event: unknown): void {
  if (!isRecord(event) || !isRecord(event.props) || !REPORTED.includes(String(event.name))) return;
  _Analytics.trackEvent(String(event.name).replaceAll(' ', '_').toLowerCase(), event.props);
}

const openUrl = (url: unknown): void =>
  void openExternal(String(url ?? '')).catch(() => console.log(`cannot open url: ${url}`));

function callNumber(number: unknown): void {
  const address = `tel:${typeof number === 'string' ? number.trim() : ''}`;
  openExternal(address).catch(() => console.log(`cannot call: ${address}`));
}

/** A micro-app that fills the whole screen. */
export function MicroAppScreen({ route, navigation }: ScreenProps<'microApp'>) {
  const { title: asked, microAppProps = {} } = route.params ?? {};
  const [title, setTitle] = useState(asked);
  const { appId = '' } = microAppProps;
  const { location } = useAppSelector(selectPatientProfile);

  useEffect(() => navigation.setOptions({ title }), [navigation, title]);
  useEffect(() => {
    if (appId !== 'cliniaHealthNavigation') return;
    return () => _Sprig.track(`SELF_NAV_CLOSED_${I18n.baseLocale.toUpperCase()}`);
  }, [appId]);

  const handedOver = {
    close: () => navigation.goBack(),
    trackEvent,
    openUrl,
    callNumber,
    userLocation: typeof location === 'object' ? location : null,
    ...microAppProps,
  };
  return (
    <NoticeBarContainer containerStyle={styles.container}>
      {appId === 'selfScheduling' ? (
        <AppointmentBooking {...(handedOver as BookingHostProps)} setTitle={setTitle} />
      ) : (
        <MicroApp {...handedOver} appId={appId} renderNavBar={false} />
      )}
    </NoticeBarContainer>
  );
}

export default withModalToast(MicroAppScreen);

const { bottomSpace } = Metrics;

const styles = StyleSheet.create({
  container: { flex: 1, marginBottom: bottomSpace, backgroundColor: Colors.appBg },
});
