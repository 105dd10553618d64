import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Typography, type TypographyProps } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Colors, Images, Metrics } from '../../Themes';
import type { BookingProvider } from '../state/providerBooking';

const SHOWN_OF_A_BIOGRAPHY = 120;
const NO_BREAK = '\u00a0';

export const ProfileHeader = ({ provider }: { provider: BookingProvider }) => {
  const { picture, givenName, familyName, jobTitle, bio } = provider;
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <Image source={picture ? { uri: picture } : Images.logoNurse} style={styles.picture} />
        <View style={styles.texts}>
          <Typography variant="h3">{[givenName, familyName].filter(Boolean).join(' ')}</Typography>
          {jobTitle && <Typography color="dim">{jobTitle}</Typography>}
        </View>
      </View>
      {bio && <TruncatedTypography text={bio} maxSymbols={SHOWN_OF_A_BIOGRAPHY} />}
    </View>
  );
};

type TruncatedTypographyProps = TypographyProps & { text: string; maxSymbols: number };

/** Shortens a long text until the member expands it. */
export function TruncatedTypography({ text, maxSymbols, ...props }: TruncatedTypographyProps) {
  const [isExpanded, setIsExpanded] = useState(false);
  if (text.length <= maxSymbols) return <Typography {...props}>{text}</Typography>;
  return (
    <Typography {...props}>
      {isExpanded ? text : `${text.slice(0, maxSymbols)}...`}
      {NO_BREAK}
      <Typography
        variant="bodySmallBold"
        role="button"
        onPress={() => setIsExpanded(!isExpanded)}
        style={styles.toggle}
      >
        {I18n.t(isExpanded ? 'Common.showLess' : 'Common.showMore')}
      </Typography>
    </Typography>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  header: {
    gap: baseMargin,
    paddingBottom: baseMargin,
    borderBottomWidth: 1,
    borderBottomColor: Colors.buttonSecondaryDisabled,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: baseMargin * 2 },
  picture: { width: 120, height: 120, borderRadius: 60 },
  texts: { flex: 1 },
  toggle: { textDecorationLine: 'underline' },
});
