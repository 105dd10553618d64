import { useEffect } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { getImageAspectRatio } from '../../Components/pictures/getImageAspectRatio';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { findScreen } from '../../Navigation/screens';
import { getNameDisplay } from '../../Session/memberNames';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Images, Metrics } from '../../Themes';
import {
  selectIsWellBeingIndexAssessmentEligible,
  selectWellBeing,
  WellBeingTypes,
} from '../../Wellness/state/wellBeing';

/** Greets the member, and leads to their well-being score and account. */
export function TodayHeader({ style }: { style?: StyleProp<ViewStyle> }) {
  const { givenName, preferredName, pronouns } = useAppSelector(selectPatientProfile);
  const showsPronouns = useAppSelector(({ features }) => features.pronounDisplay);
  const hasScore = useAppSelector(selectIsWellBeingIndexAssessmentEligible);
  const name = getNameDisplay(givenName, preferredName).nameDisplay ?? '';
  const dispatch = useAppDispatch();
  useEffect(() => void dispatch(WellBeingTypes.getLatest()), [dispatch]);
  return (
    <View style={[styles.header, style]}>
      <View style={styles.row}>
        <Image source={Images.logoBlue} resizeMode="contain" style={logoSize()} alt={I18n.t('ProductName')} />
        <View style={styles.actions}>
          {hasScore && findScreen('wellBeingIndex') && <WellBeingButton />}
          {findScreen('account') && (
            <TessarinTouchableOpacity
              testID="profile-icon"
              aria-label={I18n.t('AccountScreen.title')}
              analyticsName="TodayScreen.profile"
              onPress={() => navigate('account')}
              style={[styles.button, styles.circle]}
            >
              <Icon variant="svg" src={Images.groups} color="todayHeaderActionIcon" />
            </TessarinTouchableOpacity>
          )}
        </View>
      </View>
      <Typography variant="h1" numberOfLines={1} testID="TODAY_SCREEN_HEADER_TITLE">
        {I18n.t('TodayScreen.welcome', { name })}
      </Typography>
      {showsPronouns && !!pronouns && (
        <Typography variant="bodyLarge" numberOfLines={1} style={styles.pronouns}>
          {pronouns}
        </Typography>
      )}
    </View>
  );
}

function WellBeingButton() {
  const { loading, data } = useAppSelector(selectWellBeing).latest;
  const label = { variant: 'bodySmallBold', color: 'todayHeaderActionIcon' } as const;
  const isNew = I18n.t('HomeScreen.featured');
  const shown = loading ? undefined : data?.score || isNew;
  return (
    <TessarinTouchableOpacity
      testID="wbiHeaderAction"
      aria-label={[I18n.t('AccessibilityIcons.wellbeingIndex'), shown].filter(Boolean).join(', ')}
      analyticsName="TodayScreen.wbi"
      onPress={() => navigate('wellBeingIndex')}
      style={styles.button}
    >
      <Icon variant="materialIcons" src="insights" size={Metrics.icons.small} color="todayHeaderActionIcon" />
      <View>
        {/* Reserves the space for the score, so that nothing moves when it arrives. */}
        <Typography {...label} style={[styles.label, styles.unseen]} aria-hidden>
          {isNew}
        </Typography>
        {shown && (
          <Typography {...label} align="center" style={[styles.label, StyleSheet.absoluteFill]}>
            {shown}
          </Typography>
        )}
      </View>
    </TessarinTouchableOpacity>
  );
}

function logoSize() {
  const ratio = getImageAspectRatio(Images.logoBlue);
  const width = ratio > 1.5 ? 100 : 50;
  return { width, height: width / ratio };
}

const { baseMargin } = Metrics;
const BUTTON_SIZE = 40;

const styles = StyleSheet.create({
  header: { paddingHorizontal: baseMargin, gap: baseMargin / 4 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: baseMargin / 2 },
  actions: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: baseMargin / 2 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: baseMargin / 4,
    height: BUTTON_SIZE,
    minWidth: BUTTON_SIZE,
    paddingHorizontal: baseMargin * 0.75,
    borderRadius: BUTTON_SIZE / 2,
    backgroundColor: Colors.buttonProfile,
  },
  circle: { paddingHorizontal: 0 },
  label: { textTransform: 'uppercase' },
  unseen: { opacity: 0 },
  pronouns: { color: Colors.textSecondary },
});
