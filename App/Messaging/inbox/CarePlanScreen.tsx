import { entryOf } from '@tessarin/shape';
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { Card } from '../../Components/cards/Card';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { getImageAspectRatio } from '../../Components/pictures/getImageAspectRatio';
import { TessarinBranding } from '../../Components/pictures/TessarinBranding';
import { TessarinAutolink } from '../../Components/texts/TessarinAutolink';
import { Typography } from '../../Components/texts/Typography';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { _Sprig } from '../../Core/surveys';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { PatientTypes, selectPatientProfile } from '../../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Images, Metrics } from '../../Themes';
import { getEmptyPractitioner, getImage, getPractitionerName } from '../practitionerDisplay';
import { selectHistory } from '../state/history';
import { ageOf, type CarePlan } from './carePlan';

/** Shows one care plan, with a button that opens its conversation. */
export function CarePlanScreen({ route }: ScreenProps<'carePlan'>) {
  const { encounterId = '', channelId, ...given } = route.params ?? {};
  const held = useAppSelector((state) => entryOf(selectHistory(state).encounters, encounterId));
  const carePlan: CarePlan | undefined = held ?? given.carePlan;
  const dispatch = useAppDispatch();
  const isWritten = Boolean(carePlan?.note);
  // The message about a plan may arrive shortly before the plan itself.
  useEffect(() => {
    if (!isWritten) dispatch(PatientTypes.patientProfileFetchRequest());
  }, [isWritten, dispatch]);
  useEffect(() => () => _Sprig.track(`CARE_PLAN_CLOSED_${I18n.baseLocale.toUpperCase()}`), []);

  return (
    <NoticeBarContainer style={styles.notice}>
      <ResponsiveScrollView alwaysBounceVertical={false} contentContainerInnerStyle={styles.content}>
        {carePlan && <Practitioner carePlan={carePlan} />}
        {carePlan?.reason && <CarePlanCard title={I18n.t('CarePlanScreen.carePlan.concern')} body={carePlan.reason} />}
        {carePlan?.note && (
          <CarePlanCard title={I18n.t('CarePlanScreen.carePlan.recommendations')} body={carePlan.note} />
        )}
        <TessarinTouchableOpacity
          analyticsName="CarePlanScreen.openConsult"
          onPress={() => navigate('conversation', { channelId })}
          style={styles.footer}
          testID="open-consult-text"
        >
          <Typography align="center">
            {I18n.t('CarePlanScreen.carePlan.footer')}
            {'\n'}
            <Typography variant="bodyNormalBold" style={styles.openConsult}>
              {I18n.t('CarePlanScreen.carePlan.footerCta')}
            </Typography>
          </Typography>
        </TessarinTouchableOpacity>
      </ResponsiveScrollView>
      <TessarinBranding />
    </NoticeBarContainer>
  );
}

export default CarePlanScreen;

/** The plan's author and date. Opens the author's profile, if they have one. */
function Practitioner({ carePlan }: { carePlan: CarePlan }) {
  const { practitioner } = carePlan;
  const { id: profileId } = useAppSelector(selectPatientProfile);
  const placeholder = getEmptyPractitioner(I18n.baseLocale);
  const openProfile = () => {
    if (practitioner?.id) navigate('practitionerProfile', { userAppId: String(practitioner.id), profileId });
  };
  return (
    <TessarinTouchableOpacity
      analyticsName="CarePlanScreen.practitionerProfile"
      onPress={openProfile}
      testID="practitioner-details"
    >
      <Card style={styles.card}>
        {getImage(practitioner, practitioner ? styles.portrait : styles.logo)}
        <View style={styles.texts}>
          <Typography variant="h4">{getPractitionerName(practitioner) ?? placeholder.name}</Typography>
          <Typography>{practitioner?.mainSpecialization ?? placeholder.mainSpecialization}</Typography>
        </View>
        <Typography variant="caption" style={styles.age}>
          {ageOf(carePlan)}
        </Typography>
      </Card>
    </TessarinTouchableOpacity>
  );
}

const CarePlanCard = ({ title, body }: { title: string; body: string }) => (
  <Card style={styles.card}>
    <Image source={Images.logoQelBrand} style={styles.heart} />
    <View style={styles.texts}>
      <Typography variant="h4">{title}</Typography>
      <TessarinAutolink text={body} />
    </View>
  </Card>
);

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  notice: { paddingBottom: bottomSpace },
  content: { gap: baseMargin, padding: baseMargin, paddingBottom: baseMargin + bottomSpace },
  card: { flexDirection: 'row', gap: baseMargin, borderRadius: 12 },
  texts: { flex: 1, gap: baseMargin / 4 },
  portrait: { width: 40, height: 40, minWidth: 40, minHeight: 40, borderRadius: 20 },
  logo: { width: 40, height: 40, resizeMode: 'contain' },
  heart: { width: 20, height: 20 / getImageAspectRatio(Images.logoQelBrand) },
  age: { color: Colors.textSecondary },
  footer: { minHeight: 44, padding: baseMargin },
  openConsult: { color: Colors.accent, textDecorationLine: 'underline' },
});
