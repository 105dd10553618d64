import { Image, StyleSheet, View } from 'react-native';
import styled from 'styled-components/native';
import { Icon } from '../Components/pictures/Icon';
import { Typography } from '../Components/texts/Typography';
import { dayjs } from '../I18n/dates';
import { I18n } from '../I18n/I18n';
import { Colors, Images, Metrics } from '../Themes';

type Props = {
  /** A date, or a date with a time. */
  date?: string;
  timeslot?: string;
  /** The address of the practitioner's picture. */
  icon?: string;
  providerName?: string;
  providerRole?: string;
  reasonForConsult?: string;
};

const Container = styled.View`
  flex-direction: row;
  background-color: ${({ theme }) => theme.colors.elementsBg};
  border-radius: ${({ theme }) => theme.metrics.borderRadius.medium}px;
  ${({ theme }) => theme.shadows.soft}
`;

const Reason = styled.View`
  border-top-width: 1px;
  border-top-color: ${({ theme }) => theme.colors.elementsBorder};
  padding-top: ${Metrics.baseMargin / 2}px;
`;

/** Shows the appointment that the question is about. It can't be pressed. */
export function AppointmentCardStatic({ date, timeslot, icon, providerName, providerRole, reasonForConsult }: Props) {
  const day = dayjs(date);
  return (
    <Container>
      {day.isValid() && (
        <View style={styles.date}>
          <Typography variant="h1" align="center" role="none">
            {day.format('D')}
          </Typography>
          <Typography variant="bodyLarge" align="center">
            {day.format('MMM')}
          </Typography>
        </View>
      )}
      <View style={styles.details}>
        <View style={styles.row}>
          <Icon variant="material" src="schedule" color="accent" />
          <Typography variant="subheader">{timeslot}</Typography>
        </View>
        <View style={styles.row}>
          <Image source={icon ? { uri: icon } : Images.logoNurse} style={styles.picture} />
          <View style={styles.provider}>
            <Typography variant="h3" role="none">
              {providerName}
            </Typography>
            {!!providerRole && <Typography variant="subheader">{providerRole}</Typography>}
          </View>
        </View>
        {!!reasonForConsult && (
          <Reason>
            <Typography>
              <Typography variant="subheaderBold">{I18n.t('Appointments.reasonForConsult')}</Typography>
              {reasonForConsult}
            </Typography>
          </Reason>
        )}
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({
  date: {
    justifyContent: 'center',
    paddingHorizontal: Metrics.baseMargin,
    borderTopLeftRadius: 20,
    borderBottomLeftRadius: 20,
    backgroundColor: Colors.appointmentDateElement,
  },
  details: { flex: 1, gap: Metrics.baseMargin / 2, padding: Metrics.baseMargin },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.baseMargin / 2 },
  picture: { width: 50, height: 50, borderRadius: 16 },
  provider: { flexShrink: 1 },
});
