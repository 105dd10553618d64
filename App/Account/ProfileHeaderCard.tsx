import { StyleSheet, View } from 'react-native';
import { Typography } from '../Components/texts/Typography';
import { getNameDisplay } from '../Session/memberNames';
import type { PatientProfile } from '../Session/state/patient';
import { useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';

type Props = Pick<PatientProfile, 'givenName' | 'preferredName' | 'familyName' | 'pronouns'> & {
  subTitle?: string;
  testID?: string;
};

/** The name of the account's owner. */
export function ProfileHeaderCard({ givenName, preferredName, familyName, pronouns, subTitle, testID }: Props) {
  const showPronouns = useAppSelector(({ features }) => features.pronounDisplay);
  const { nameDisplay } = getNameDisplay(givenName, preferredName, pronouns, showPronouns, familyName);
  if (!nameDisplay && !subTitle) return null;
  return (
    <View style={styles.card} testID={testID}>
      {nameDisplay && (
        <Typography variant="h3" numberOfLines={1}>
          {nameDisplay}
        </Typography>
      )}
      {subTitle ? <Typography>{subTitle}</Typography> : null}
    </View>
  );
}

export default ProfileHeaderCard;

const styles = StyleSheet.create({
  card: {
    padding: Metrics.baseMargin * 1.5,
    backgroundColor: Colors.elementsBg,
    borderBottomWidth: 1,
    borderBottomColor: Colors.elementsBorder,
  },
});
