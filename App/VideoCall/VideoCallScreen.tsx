import { useIsFocused } from '@react-navigation/native';
import { type ComponentProps, useEffect, useRef } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { Spinner } from '../Components/motion/Spinner';
import { SpokenHeading } from '../Components/texts/SpokenHeading';
import { LoggerTypes } from '../Core/state/logger';
import { _Sprig } from '../Core/surveys';
import { useWakefulScreen } from '../Core/useWakefulScreen';
import { I18n } from '../I18n/I18n';
import type { CameraHandle } from '../Platform/video/client.types';
import { SubscriberView } from '../Platform/video/views';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Colors, Images, Metrics } from '../Themes';
import { IconButton } from './IconButton';
import { PublisherView } from './PublisherView';
import { type PacketLossStatus, packetLossStatuses, senderTypes } from './state/signals';
import { selectVideoSession, videoSessionActions } from './state/videoSession';
import { useFadingControls } from './useFadingControls';
import { VideoCallPacketLossIndicator } from './VideoCallPacketLossIndicator';

function useSurveyAtTheEnd() {
  const store = useStore<Parameters<typeof selectVideoSession>[0]>();
  useEffect(
    () => () => {
      const { episodeId } = selectVideoSession(store.getState());
      _Sprig.track(`VIDEO_CONSULTATION_ENDED_${I18n.baseLocale.toUpperCase()}`, { episode_id: episodeId });
    },
    [store],
  );
}

function useQualityReports(status: PacketLossStatus) {
  const dispatch = useAppDispatch();
  const previous = useRef(status);
  useEffect(() => {
    if (status !== previous.current) dispatch(LoggerTypes.trackVideoQualityChange(status, previous.current));
    previous.current = status;
  }, [status, dispatch]);
}

const Control = (props: Omit<ComponentProps<typeof IconButton>, 'type'>) => (
  <IconButton
    type="image"
    iconSize={24}
    color={Colors.buttonLinen}
    underlayColor={Colors.buttonLinenSelected}
    {...props}
    style={styles.control}
  />
);

/** The video call: the caller above, the member below. */
export function VideoCallScreen() {
  const { connected, sessionId, streams, patientIsMuted, publisherStats } = useAppSelector(selectVideoSession);
  const { id: userId } = useAppSelector(selectPatientProfile);
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const camera = useRef<CameraHandle>(null);
  const { controls, opacity, isUIVisible, showUI } = useFadingControls();
  useWakefulScreen();
  useSurveyAtTheEnd();
  useQualityReports(publisherStats.currentLossStatus);

  const practitioner = streams.find(({ name }) => name === senderTypes.CARE_PLATFORM);
  const isPublishing = isFocused && connected && sessionId !== null;
  const waiting = <Spinner size="large" color="white" />;

  function unmute() {
    dispatch(videoSessionActions.patientUnmutedAudio({ userId }));
    showUI();
  }

  return (
    <View style={styles.container}>
      <SpokenHeading>{I18n.t('VideoCallScreen.title')}</SpokenHeading>
      <View style={styles.half}>
        {isFocused && !practitioner && waiting}
        {isFocused && practitioner && (
          <SubscriberView
            key={practitioner.streamId}
            sessionId={sessionId ?? ''}
            streamId={practitioner.streamId}
            isMuted={!practitioner.hasAudio}
            isVideoOff={!practitioner.hasVideo}
            style={styles.video}
          />
        )}
      </View>
      <View style={styles.half}>
        {isFocused && !isPublishing && waiting}
        {isPublishing && (
          <PublisherView
            ref={camera}
            sessionId={sessionId}
            isMuted={patientIsMuted}
            isCameraOff={false}
            style={styles.video}
          />
        )}
      </View>
      <Pressable
        style={styles.overlay}
        onPress={showUI}
        accessibilityRole="button"
        aria-label={I18n.t('VideoCallScreen.showControls')}
      />
      <View ref={controls} style={styles.controls} pointerEvents="box-none">
        <Animated.View style={{ opacity }}>
          {patientIsMuted ? (
            <Control
              source={Images.micMuted}
              resizeMode="contain"
              analyticsName="Unmute audio"
              aria-label={I18n.t('VideoCallScreen.unmute')}
              onPress={unmute}
            />
          ) : (
            <Control
              source={Images.micUnmuted}
              resizeMode="contain"
              analyticsName="Mute audio"
              aria-label={I18n.t('VideoCallScreen.mute')}
              disabled={!isUIVisible}
              onPress={() => dispatch(videoSessionActions.patientMutedAudio({ userId }))}
            />
          )}
        </Animated.View>
        <Animated.View style={{ opacity }}>
          <Control
            source={Images.switchCamera}
            analyticsName="Cycle camera"
            aria-label={I18n.t('VideoCallScreen.switchCamera')}
            disabled={!isUIVisible}
            onPress={isPublishing ? () => camera.current?.cycleCamera() : undefined}
          />
        </Animated.View>
        <Animated.View style={{ opacity }}>
          <Control
            source={Images.hangUp}
            color={Colors.errorText}
            underlayColor={Colors.errorText}
            analyticsName="End call"
            aria-label={I18n.t('VideoCallScreen.hangUp')}
            disabled={!isUIVisible}
            onPress={() => dispatch(videoSessionActions.patientEndedCall({ userId }))}
          />
        </Animated.View>
      </View>
      <VideoCallPacketLossIndicator
        hasPacketLoss={publisherStats.currentLossStatus !== packetLossStatuses.OKAY}
        hasCriticalPacketLoss={publisherStats.currentLossStatus === packetLossStatuses.CRITICAL}
        containerStyle={styles.quality}
      />
    </View>
  );
}

export default VideoCallScreen;

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: Colors.videoBackground },
  half: { height: '50%', justifyContent: 'center', backgroundColor: Colors.videoBackground },
  video: { width: '100%', height: '100%', overflow: 'hidden' },
  overlay: { ...StyleSheet.absoluteFill, zIndex: 2 },
  controls: {
    position: 'absolute',
    bottom: bottomSpace + baseMargin / 2,
    width: '100%',
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 4 * baseMargin,
    zIndex: 4,
  },
  control: { width: 60, height: 60, margin: 0 },
  quality: {
    position: 'absolute',
    top: '50%',
    bottom: 0,
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 1,
  },
});
