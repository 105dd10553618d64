import { entryOf } from '@tessarin/shape';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { raised } from '../Components/cards/raised';
import { Glyph } from '../Components/pictures/Glyph';
import { Typography } from '../Components/texts/Typography';
import { dayjs } from '../I18n/dates';
import { I18n } from '../I18n/I18n';
import { getImage } from '../Messaging/practitionerDisplay';
import { selectHistory } from '../Messaging/state/history';
import { lazyScreen } from '../Navigation/lazyScreen';
import { navigate } from '../Navigation/navigation';
import { selectFamilyMembers } from '../Session/state/family';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import { timeText, zoneName } from './days';
import { childOf, instantOf, type MemberAppointment } from './memberAppointments';

/** Loaded separately, because the cards on Today have no buttons. */
const AppointmentButtons = lazyScreen(() => import('./AppointmentButtons'));

type AppointmentCardProps = {
  style?: StyleProp<ViewStyle>;
  appointment: MemberAppointment;
  /** The card can't be pressed, but the practitioner's picture can. */
  disabled?: boolean;
  showButtons?: boolean;
};

export function AppointmentCard({ style, appointment, disabled = false, showButtons = false }: AppointmentCardProps) {
  const { practitioner } = appointment;
  const start = dayjs(instantOf(appointment.start_at));
  const issueTypeId = useAppSelector(
    (state) => entryOf(selectHistory(state).episodes, appointment.episode_id)?.healthIssueTypeId,
  );
  const content = (
    <>
      {start.isValid() && (
        <View style={styles.date}>
          <Typography variant="h1">{start.format('D')}</Typography>
          <Typography variant="bodyLarge">{start.format('MMM')}</Typography>
        </View>
      )}
      <View style={styles.column}>
        <Time appointment={appointment} />
        <View>
          <Typography variant="h4">{practitioner?.full_name}</Typography>
          {practitioner?.job_title && <Typography variant="bodySmall">{practitioner.job_title}</Typography>}
        </View>
        <ReasonForConsult issueTypeId={issueTypeId} />
        {showButtons && <AppointmentButtons appointment={appointment} issueTypeId={issueTypeId} />}
      </View>
    </>
  );
  return (
    <View style={[styles.card, style]} testID="UPCOMING_APPOINTMENT_CARD">
      {disabled ? (
        <View style={styles.content}>{content}</View>
      ) : (
        <TessarinTouchableOpacity
          analyticsName="upcomingAppointmentCard"
          onPress={() => navigate('upcomingAppointment', { appointment })}
          style={styles.content}
        >
          {content}
        </TessarinTouchableOpacity>
      )}
      <Picture practitioner={practitioner} />
    </View>
  );
}

export default AppointmentCard;

function timesOf({ start_at, end_at }: MemberAppointment): string {
  const [start, end] = [instantOf(start_at), instantOf(end_at)];
  if (Number.isNaN(start)) return '';
  if (Number.isNaN(end)) return `${timeText(start, 'h:mm A')} ${zoneName(start)}`;
  return `${timeText(start, 'h:mm')} - ${timeText(end, 'h:mm A')} ${zoneName(end)}`;
}

function Time({ appointment }: { appointment: MemberAppointment }) {
  // The family may be loaded after the appointments.
  const child = childOf(appointment, useAppSelector(selectFamilyMembers));
  const times = timesOf(appointment);
  if (!times && !child) return null;
  return (
    <View style={styles.row}>
      {times !== '' && (
        <>
          <Glyph name="clock-outline" size={14} color={Colors.accent} />
          <Typography variant="bodySmallBold" style={styles.text}>
            {times}
          </Typography>
        </>
      )}
      {child && (
        <View style={styles.tag}>
          <Typography variant="caption" color="darkText">
            {child.givenName}
          </Typography>
        </View>
      )}
    </View>
  );
}

/** Opens the practitioner's profile. Placed beside the card's own button, since a button can't contain another. */
function Picture({ practitioner = {} }: Pick<MemberAppointment, 'practitioner'>) {
  const { id: profileId } = useAppSelector(selectPatientProfile);
  const openProfile = () => {
    if (practitioner.id) navigate('practitionerProfile', { userAppId: String(practitioner.id), profileId });
  };
  return (
    <TessarinTouchableOpacity
      analyticsName="upcomingAppointmentCard.practitionerBio"
      onPress={openProfile}
      aria-label={practitioner.full_name}
      style={styles.picture}
      testID="PRACTITIONER_AVATAR"
    >
      {getImage(practitioner, styles.avatar)}
    </TessarinTouchableOpacity>
  );
}

function ReasonForConsult({ issueTypeId }: { issueTypeId?: string | number | null }) {
  const reason = issueTypeId ? I18n.t(`health-issue-types:${issueTypeId}`, '') : '';
  if (!reason) return null;
  return (
    <Typography variant="bodyNormalBold">
      {I18n.t('Appointments.reasonForConsult')}
      <Typography>{reason}</Typography>
    </Typography>
  );
}

const { baseMargin, avatar } = Metrics;

const styles = StyleSheet.create({
  card: { ...raised, flexDirection: 'row', borderRadius: baseMargin, backgroundColor: Colors.elementsBg },
  date: {
    minWidth: 64,
    alignItems: 'center',
    justifyContent: 'center',
    padding: baseMargin / 2,
    borderTopLeftRadius: baseMargin,
    borderBottomLeftRadius: baseMargin,
    backgroundColor: Colors.appointmentDateElement,
  },
  content: { flex: 1, flexDirection: 'row' },
  column: { flex: 1, gap: baseMargin / 2, padding: baseMargin },
  row: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2 },
  text: { flexShrink: 1 },
  tag: { paddingVertical: 2, paddingHorizontal: baseMargin / 2, borderRadius: 10, backgroundColor: Colors.tagBg },
  picture: { paddingVertical: baseMargin, paddingRight: baseMargin },
  avatar: { ...avatar, minWidth: 40, minHeight: 40 },
});
