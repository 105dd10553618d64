import { isRecord } from '@tessarin/shape';
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { ResponsiveView } from '../Components/layout/ResponsiveView';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { PatientHistoryTypes, type PractitionerBio } from '../Messaging/state/actions';
import { selectHistory } from '../Messaging/state/history';
import type { ScreenProps } from '../Navigation/screenOptions';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Images, Metrics } from '../Themes';

/** The profile of a care-team member, as the content service describes them. */
export function PractitionerScreen({ route }: ScreenProps<'practitionerProfile'>) {
  const { userAppId = '', profileId } = route.params ?? {};
  const dispatch = useAppDispatch();
  const { practitionerBio, fetchPractitionerBioError: error } = useAppSelector(selectHistory);

  useEffect(() => {
    const forget = () => {
      dispatch(PatientHistoryTypes.fetchPractitionerBioSuccess({}));
      dispatch(PatientHistoryTypes.fetchPractitionerBioFailure(null));
    };
    forget();
    dispatch(PatientHistoryTypes.fetchPractitionerBio(userAppId, profileId));
    return forget;
  }, [dispatch, userAppId, profileId]);

  if (!error) return <PractitionerInfo practitionerBio={practitionerBio} />;
  const message = isRecord(error) && typeof error.data === 'string' ? error.data : undefined;
  return <NotFound message={message} />;
}

export default PractitionerScreen;

function PractitionerInfo({ practitionerBio }: { practitionerBio: PractitionerBio }) {
  const { profilePicture, name, jobTitle, bio } = practitionerBio;
  return (
    <ResponsiveScrollView contentContainerInnerStyle={styles.page}>
      <Image source={{ uri: profilePicture?.url }} style={styles.picture} />
      <View style={styles.centred}>
        <Typography variant="h1" align="center">
          {name}
        </Typography>
        <Typography variant="h2" color="accent" align="center">
          {jobTitle}
        </Typography>
      </View>
      <Typography variant="bodyLarge">{bio}</Typography>
    </ResponsiveScrollView>
  );
}

const NotFound = ({ message }: { message?: string }) => (
  <ResponsiveView style={styles.page}>
    <Image source={Images.homeScreenEmptyIllustration} resizeMode="contain" style={styles.illustration} />
    <Typography variant="h1">{I18n.t('UnknownErrorScreen.title')}</Typography>
    {message && (
      <Typography variant="bodyLarge" align="center">
        {message}
      </Typography>
    )}
  </ResponsiveView>
);

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  page: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: baseMargin,
    padding: baseMargin * 1.5,
    paddingBottom: baseMargin * 2 + bottomSpace,
  },
  picture: { width: 200, height: 200, borderRadius: 100 },
  illustration: { width: 240, height: 120 },
});
