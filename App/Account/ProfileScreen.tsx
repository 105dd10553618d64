import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { List } from '../Components/cards/List';
import { ListItem } from '../Components/cards/ListItem';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { Typography } from '../Components/texts/Typography';
import { useServiceFeatures } from '../Home/useServiceFeatures';
import { dayjs } from '../I18n/dates';
import { I18n } from '../I18n/I18n';
import { Cobranding } from '../Messaging/Cobranding';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { navigate } from '../Navigation/navigation';
import type { ScreenProps } from '../Navigation/screenOptions';
import { findScreen } from '../Navigation/screens';
import { getShouldProvideProvince } from '../Session/memberNames';
import { Format } from '../Session/profileFormats';
import { isHealthProfileEnabledState } from '../Session/state/gateSelectors';
import { selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Colors } from '../Themes';
import { AccountPage, accountStyles } from './AccountPage';

const text = I18n.group('ProfileScreen');

type Row = [id: string, title: string, value: string | null | undefined, isShown?: boolean];

/** Offers the care team's questionnaire about the member's health. */
export function HealthProfileSection({
  getOrCreateHealthProfileEpisode,
}: {
  getOrCreateHealthProfileEpisode: (ctaId: string) => void;
}) {
  return (
    <View style={styles.healthProfile} testID="HEALTH_PROFILE_SECTION">
      <Typography variant="h3" align="center">
        {text('createHealthProfileHeader')}
      </Typography>
      <Typography align="center">{text('createHealthProfileDescription')}</Typography>
      <Button
        title={text('healthProfile')}
        analyticsName="ProfileScreen_healthProfile"
        testID="HEALTH_PROFILE_SECTION_BUTTON"
        onPress={() => getOrCreateHealthProfileEpisode('ctaTextLabel')}
      />
    </View>
  );
}

/** The member's personal information. */
export function ProfileScreen({ navigation }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { profile, idCardUrl } = useAppSelector(selectPatientState);
  const showPronouns = useAppSelector(({ features }) => features.pronounDisplay);
  const offersHealthProfile = useAppSelector(isHealthProfileEnabledState) && findScreen('healthProfileConversation');
  const hasFeature = useServiceFeatures();

  useLayoutEffect(() => {
    navigation.setOptions({
      rightButtonIcon: 'pencil',
      rightButtonIconVariant: 'material',
      rightButtonTitle: text('edit'),
      rightButtonOnPress: () => navigate('editProfile'),
    });
  }, [navigation]);

  function openHealthProfile(ctaId: string) {
    navigate('healthProfileConversation');
    dispatch(PatientHistoryTypes.getOrCreateHealthProfileEpisodeRequest(ctaId));
  }

  const { genderIdentity, dateOfBirth } = profile;
  const rows: Row[] = [
    ['FIRST_NAME', text('legalName'), profile.givenName],
    ['PREFERRED_NAME', text('preferredName'), profile.preferredName, Boolean(profile.preferredName)],
    ['LAST_NAME', text('familyName'), profile.familyName],
    ['PRONOUNS', text('pronouns'), profile.pronouns, Boolean(showPronouns && profile.pronouns)],
    ['DOB', text('bday'), dateOfBirth && dayjs(dateOfBirth).format(Format.DISPLAY_DATE)],
    ['GENDER_IDENTITY', text('genderIdentity'), Format.gender(genderIdentity), Boolean(genderIdentity)],
    [
      'GENDER_IDENTITY_DESCRIPTION',
      text('genderIdentityDescription'),
      profile.genderIdentityDescription,
      genderIdentity === 'prefer_to_self_identify',
    ],
    ['PROVINCE', text('residesIn'), Format.jurisdiction(profile.residesIn) ?? '-', getShouldProvideProvince()],
    ['PHONE_NUMBER', text('number'), Format.phoneNumber(profile.phoneNumber)],
    ['LANG', text('language'), Format.language(profile.preferred_language)],
  ];

  return (
    <AccountPage
      footer={
        <View style={styles.footer}>
          <Cobranding />
          <TessarinBranding />
        </View>
      }
    >
      <List>
        {rows.map(
          ([id, title, value, isShown = true]) =>
            isShown && (
              <ListItem
                key={id}
                title={title}
                rightTitle={value ?? ''}
                hideIconComponent
                testID={`PROFILE_SCREEN_${id}_FIELD`}
              />
            ),
        )}
        <ListItem
          title={text('email')}
          rightTitle={profile.email}
          analyticsName="email"
          testID="PROFILE_SCREEN_EMAIL_FIELD"
          onPress={() => navigate('changeEmail')}
        />
        {(hasFeature('photo_id') || idCardUrl) && (
          <ListItem
            title={text('photoID')}
            rightTitle={text(idCardUrl ? 'photoIDOnFile' : 'photoIDMissing')}
            analyticsName="photoID"
            testID="PROFILE_SCREEN_ID_FIELD"
            onPress={() => navigate('updatePhotoId')}
          />
        )}
      </List>
      {offersHealthProfile && <HealthProfileSection getOrCreateHealthProfileEpisode={openHealthProfile} />}
    </AccountPage>
  );
}

export default ProfileScreen;

const styles = StyleSheet.create({
  healthProfile: { ...accountStyles.column, alignItems: 'center', marginTop: 20, marginBottom: 10 },
  footer: { width: '100%', backgroundColor: Colors.appBg },
});
