import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '../Components/motion/nativeDriver';
import { useReducedMotion } from '../Components/motion/useReducedMotion';
import { Typography } from '../Components/texts/Typography';
import type { HomeWidgetProps } from '../Home/homeWidgets';
import { useWaitingForData } from '../Home/useWaitingForData';
import { I18n } from '../I18n/I18n';
import { selectHistory } from '../Messaging/state/history';
import { useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { AppointmentCard } from './AppointmentCard';
import { isOver } from './memberAppointments';

const ENTRANCE_MILLISECONDS = 500;
const RISE = 20;

/** The upcoming appointments of the member and their children. */
export function UpcomingAppointments({ style }: Pick<HomeWidgetProps, 'style'>) {
  const { appointments, areAppointmentsKnown, fetchAppointmentsRunning } = useAppSelector(selectHistory);
  const shown = appointments.upcoming.filter((appointment) => !isOver(appointment));
  const isShown = shown.length > 0;
  useWaitingForData(fetchAppointmentsRunning && !areAppointmentsKnown);

  const entrance = useRef(new Animated.Value(0)).current;
  const isMotionReduced = useReducedMotion();
  useEffect(() => {
    if (!isShown) return entrance.setValue(0);
    const duration = isMotionReduced ? 0 : ENTRANCE_MILLISECONDS;
    Animated.timing(entrance, { toValue: 1, duration, useNativeDriver }).start();
  }, [isShown, isMotionReduced, entrance]);

  if (!isShown) return null;
  const translateY = entrance.interpolate({ inputRange: [0, 1], outputRange: [RISE, 0] });
  return (
    <Animated.View style={[style, { opacity: entrance, transform: [{ translateY }] }]}>
      <Typography variant="h3" style={styles.title}>
        {I18n.t('Appointments.upcomingListTitle')}
      </Typography>
      <View style={styles.list}>
        {shown.map((appointment) => (
          <AppointmentCard key={appointment.id} appointment={appointment} />
        ))}
      </View>
    </Animated.View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  title: { marginHorizontal: baseMargin, marginBottom: baseMargin },
  list: { gap: baseMargin, marginHorizontal: baseMargin },
});
