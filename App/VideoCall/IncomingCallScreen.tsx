import { useEffect } from 'react';
import { Image, Keyboard, StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '../Components/buttons/Button';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import type { ScreenProps } from '../Navigation/screenOptions';
import { announce } from '../Platform/announce';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Images, Metrics } from '../Themes';
import { GlowingHalo } from './GlowingHalo';
import { Modal } from './Modal';
import { videoSessionActions } from './state/videoSession';

/** Keeps the height of a line that has no text. */
const BLANK = '\u00a0';

/** A round button with its name below. */
const Answer = ({ caption, ...button }: ButtonProps & { caption: string }) => (
  <View style={styles.answer}>
    <Button {...button} iconVariant="image" widthVariant="circle" hasShadow aria-label={caption} />
    <Typography variant="subheader" color="darkText" aria-hidden style={styles.caption}>
      {caption}
    </Typography>
  </View>
);

/** Shows who is calling, and sends the member's answer. The routines open or close the call. */
export function IncomingCallScreen({ route: { params } }: Pick<ScreenProps<'incomingCall'>, 'route'>) {
  const { avatar_url, nickname, mainSpecialization } = params?.caller ?? {};
  const dispatch = useAppDispatch();
  const { id: userId } = useAppSelector(selectPatientProfile);

  useEffect(() => {
    Keyboard.dismiss();
  }, []);
  useEffect(() => {
    announce([I18n.t('IncomingCallScreen.title'), nickname].filter(Boolean).join(' '));
  }, [nickname]);

  return (
    <Modal variant="oomph">
      <View style={styles.card}>
        <Typography variant="h3" color="darkText" align="center">
          {I18n.t('IncomingCallScreen.title')}
        </Typography>
        <View style={styles.avatar}>
          <GlowingHalo />
          {avatar_url && <Image source={{ uri: avatar_url }} style={styles.picture} />}
        </View>
        <Typography variant="h2" color="darkText" align="center">
          {nickname}
        </Typography>
        {mainSpecialization ? (
          <Typography variant="subheaderBold" color="darkText" align="center">
            {I18n.t(`Specialties.${mainSpecialization}`, mainSpecialization)}
          </Typography>
        ) : (
          <Typography variant="subheaderBold" color="darkText">
            {BLANK}
          </Typography>
        )}
        <Typography variant="bodyNormal" color="darkText" align="center" style={styles.body}>
          {I18n.t('IncomingCallScreen.body')}
        </Typography>
        <View style={styles.answers}>
          <Answer
            variant="error"
            icon={Images.hangUp}
            caption={I18n.t('IncomingCallScreen.cancel')}
            onPress={() => dispatch(videoSessionActions.patientEndedCall({ userId }))}
            analyticsName="Decline call"
            testID="decline-call"
          />
          <Answer
            variant="success"
            icon={Images.video}
            caption={I18n.t('IncomingCallScreen.answer')}
            onPress={() => dispatch(videoSessionActions.patientAcceptedCall({ userId }))}
            analyticsName="Accept call"
            testID="accept-call"
          />
        </View>
      </View>
    </Modal>
  );
}

export default IncomingCallScreen;

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  card: { alignItems: 'center' },
  avatar: {
    width: 120,
    height: 120,
    marginVertical: baseMargin * 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { width: 120, height: 120, borderRadius: 60 },
  body: { marginVertical: baseMargin },
  answers: { flexDirection: 'row', alignSelf: 'stretch', justifyContent: 'space-around' },
  answer: { alignItems: 'center' },
  caption: { marginTop: baseMargin / 2 },
});
