import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { Spinner } from '../Components/motion/Spinner';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { Typography } from '../Components/texts/Typography';
import { selectIsConnected } from '../Core/state/appSession';
import { I18n } from '../I18n/I18n';
import { HealthCardDrawing } from '../Images/accountDrawings';
import { useFilePicker } from '../Messaging/useFilePicker';
import type { ScreenProps } from '../Navigation/screenOptions';
import { alert } from '../Platform/alert';
import { device } from '../Platform/device';
import type { PickedFile } from '../Services/chatRecords';
import type { FamilyMember } from '../Services/memberRecords';
import { familyActions } from '../Session/state/family';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { AccountPage, accountStyles } from './AccountPage';

const text = I18n.group('PhotoIdScreen');

/** Also reports an upload that failed before this screen was opened, so that the member learns about it. */
function useUploadAlert() {
  const { error } = useAppSelector(selectPatientState);
  useEffect(() => {
    if (!error) return;
    // When the loading layer closes, it would close the alert as well, so the alert waits for that.
    const timer = setTimeout(() => alert(text('error.title'), text('error.body'), [{ text: text('error.ok') }]), 100);
    return () => clearTimeout(timer);
  }, [error]);
}

/** A health card can also be a document, which has no picture to show. */
function CardPicture({ uri }: { uri: string }) {
  const [isLoading, setIsLoading] = useState(true);
  const [unreadable, setUnreadable] = useState<string>();
  if (unreadable === uri) {
    return (
      <View style={styles.middle}>
        <HealthCardDrawing />
        <Typography>{I18n.t('ProfileScreen.photoIDOnFile')}</Typography>
      </View>
    );
  }
  return (
    <View style={styles.middle}>
      <Image
        source={{ uri }}
        alt={text('title')}
        // Browsers only know this name.
        aria-label={text('title')}
        resizeMode="contain"
        onLoad={() => setIsLoading(false)}
        onError={() => setUnreadable(uri)}
        style={styles.picture}
        testID="HEALTH_CARD_IMAGE"
      />
      {isLoading && <Spinner size="small" color="text" style={StyleSheet.absoluteFill} />}
    </View>
  );
}

type CardProps = { url?: string | null; missing: string; isBusy?: boolean; onPick: (file: PickedFile) => void };

function HealthCard({ url, missing, isBusy, onPick }: CardProps) {
  const isConnected = useAppSelector(selectIsConnected);
  const { openFilePicker, actionSheet } = useFilePicker({
    submitCallback: onPick,
    showFiles: device.platform === 'web',
  });
  const button = url ? 'editButton' : 'initialButton';
  return (
    <AccountPage isBusy={isBusy} style={accountStyles.column} footer={<TessarinBranding />}>
      {url ? (
        <CardPicture uri={url} />
      ) : (
        <View style={styles.middle}>
          <HealthCardDrawing />
          <Typography align="center">{missing}</Typography>
        </View>
      )}
      <Button
        variant={url ? 'secondary' : 'primary'}
        widthVariant="full"
        title={text(button)}
        analyticsName={`PhotoIdScreen.${button}`}
        testID="DEPENDENT_PHOTO_SCREEN_SELECT_PHOTO_BUTTON"
        disabled={!isConnected || isBusy}
        onPress={openFilePicker}
      />
      {actionSheet}
    </AccountPage>
  );
}

function OwnCard() {
  const dispatch = useAppDispatch();
  const { idCardUrl, requestRunning } = useAppSelector(selectPatientState);
  return (
    <HealthCard
      url={idCardUrl}
      missing={text('body')}
      isBusy={requestRunning}
      onPick={(file) => dispatch(PatientTypes.patientIdCardUpdateRequest(file))}
    />
  );
}

function ChildCard({ child }: { child: FamilyMember }) {
  const dispatch = useAppDispatch();
  const { id, givenName, familyName, preferredName, birthdate, healthcardUrl } = child;
  const childData = { givenName, familyName, preferredName, dateOfBirth: birthdate };
  return (
    <HealthCard
      url={healthcardUrl}
      missing={text('bodyChild')}
      onPick={(fileObj) => dispatch(familyActions.updateChildProfileRequest({ childId: id, childData, fileObj }))}
    />
  );
}

/** The health card of the member or of a child, and a way to replace it. */
export function PhotoIdScreen({ route }: ScreenProps<'updateDependentPhotoId'>) {
  useUploadAlert();
  if (route.name !== 'updateDependentPhotoId') return <OwnCard />;
  const child = route.params?.childProfile;
  return child ? <ChildCard child={child} /> : <AccountPage />;
}

export default PhotoIdScreen;

const styles = StyleSheet.create({
  middle: { alignItems: 'center', gap: Metrics.baseMargin },
  picture: {
    width: Metrics.screenWidth - 16,
    maxWidth: '100%',
    height: Metrics.screenHeight / 2,
  },
});
