import type { ReactNode } from 'react';
import { Image, StyleSheet, TouchableHighlight, type TouchableHighlightProps, View } from 'react-native';
import { Glyph } from '../../Components/pictures/Glyph';
import { Typography } from '../../Components/texts/Typography';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Images, Metrics } from '../../Themes';
import { timeText } from '../days';
import {
  type ProviderAvailability,
  selectLoadingProviders,
  selectProvider,
  selectProvidersAttributesByKeys,
} from '../state/providerBooking';
import { calendarText } from './calendarText';
import { LoadingIndicator } from './LoadingIndicator';

type ProviderButtonProps = TouchableHighlightProps & {
  providerId: number;
  /** The time as the bot has written it. Without it, `startAt` and `endAt` are shown. */
  title?: string;
  startAt?: string;
  endAt?: string;
  attributes?: ProviderAvailability['provider_matching_attributes'];
  hideChevron?: boolean;
};

/** "Tomorrow, 09:00 - 09:30 AM" */
const formatTimeslot = (startAt?: string, endAt?: string) =>
  `${calendarText(dayjs(startAt), 'providers_timeslot_formats')} - ${timeText(dayjs(endAt), 'hh:mm A')}`;

/** A card with one practitioner and one of their times. */
export function ProviderButton({
  providerId,
  title,
  startAt,
  endAt,
  attributes,
  hideChevron = false,
  style,
  ...props
}: ProviderButtonProps) {
  const provider = useAppSelector((state) => selectProvider(state, providerId));
  const isLoading = useAppSelector(selectLoadingProviders);
  return (
    <TouchableHighlight
      accessibilityRole="button"
      underlayColor={Colors.multiSelectMsgBg}
      style={[styles.card, style]}
      {...props}
    >
      <View style={styles.row}>
        <View style={styles.column}>
          <View style={styles.row}>
            <Glyph name="schedule" size={Metrics.icons.small} color={Colors.accent} />
            <Typography variant="subheader" style={styles.text}>
              {title ?? formatTimeslot(startAt, endAt)}
            </Typography>
          </View>
          <View style={styles.row}>
            <Image source={provider?.picture ? { uri: provider.picture } : Images.logoNurse} style={styles.picture} />
            {isLoading ? (
              <View>
                <LoadingIndicator size="small" />
              </View>
            ) : (
              <Typography variant="subheader" style={styles.text}>
                {[provider?.givenName, provider?.familyName].filter(Boolean).join(' ')}
              </Typography>
            )}
          </View>
          {attributes && <Attributes {...attributes} />}
        </View>
        {!hideChevron && <Glyph name="chevron-right" size={Metrics.icons.medium} color={Colors.accent} />}
      </View>
    </TouchableHighlight>
  );
}

type AttributesProps = NonNullable<ProviderButtonProps['attributes']>;

/** The member's preferences that this practitioner meets, and those that they don't. */
function Attributes({ matched_attributes = [], non_matched_attributes = [] }: AttributesProps) {
  const labels = useAppSelector((state) => selectProvidersAttributesByKeys(state, I18n.baseLocale));
  const labelOf = (id: string) => labels.get(id) ?? id;
  return (
    <View>
      <AttributeRow title={I18n.t('AppointmentBooking.applicable')}>
        {matched_attributes.map(labelOf).join(', ')}
      </AttributeRow>
      <AttributeRow title={I18n.t('AppointmentBooking.notApplicable')}>
        {non_matched_attributes.map((id, index) => (
          <Typography key={id} variant="caption" color="dim">
            {index > 0 && ', '}
            <Typography variant="caption" color="dim" style={styles.missing}>
              {labelOf(id)}
            </Typography>
          </Typography>
        ))}
      </AttributeRow>
    </View>
  );
}

const AttributeRow = ({ title, children }: { title: string; children: ReactNode }) => (
  <Typography variant="caption">
    <Typography variant="caption" style={styles.caption}>
      {title}
    </Typography>{' '}
    <Typography variant="caption" color="dim">
      {children}
    </Typography>
  </Typography>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  card: {
    padding: baseMargin,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: Colors.elementsBorder,
    backgroundColor: Colors.elementsBg,
    boxShadow: '0px 1px 4px rgba(0, 0, 0, 0.06)',
  },
  column: { flex: 1, gap: baseMargin / 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2 },
  text: { flexShrink: 1 },
  picture: { width: 32, height: 32, borderRadius: 16 },
  caption: { fontWeight: '500' },
  missing: { textDecorationLine: 'line-through' },
});
