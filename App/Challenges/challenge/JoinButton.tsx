import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { ActiveMinutesTypes } from '../../Activity/state/actions';
import { selectActiveMinutes } from '../../Activity/state/activeMinutes';
import type { ActiveMinutesChallenge } from '../../Activity/state/records';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { Animation } from '../../Components/motion/Animation';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import { I18n } from '../../I18n/I18n';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';

const CELEBRATION_MILLISECONDS = 1000;
const MOTION_MILLISECONDS = 500;

/** Celebrates when the member has joined, and then disappears. After leaving the challenge, it appears again. */
export function JoinButton({ challenge: { id, joined_at } }: { challenge: ActiveMinutesChallenge }) {
  const dispatch = useAppDispatch();
  const { joinChallenge, selectedChallenge } = useAppSelector(selectActiveMinutes);
  const { loading, retry, success } = joinChallenge;
  const isOwn = joinChallenge.id === id;
  const isJoined = Boolean(joined_at);
  // After joining, the challenge is loaded again. Until then, the button would look as if it hadn't been pressed.
  const isReloading = isOwn && success && !isJoined && selectedChallenge.loading;
  const [isCelebrating, setIsCelebrating] = useState(false);
  const [isOpen, setIsOpen] = useState(!isJoined);

  const celebrateOwnPress = useEffectEvent(() => {
    if (!isOwn) return;
    if (success) setIsCelebrating(true);
    dispatch(ActiveMinutesTypes.resetJoinChallenge());
  });
  useEffect(() => {
    if (isJoined) celebrateOwnPress();
    const settle = () => {
      setIsOpen(!isJoined);
      if (!isJoined) setIsCelebrating(false);
    };
    const timer = setTimeout(settle, isJoined ? CELEBRATION_MILLISECONDS : MOTION_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [isJoined]);

  const join = () => {
    _Analytics.trackEvent('button_click', {
      button_value: 'Join challenge',
      trigger: `Join challenge id: ${id}`,
    });
    _Sprig.track('WELLNESS_CENTER_JOINED_CHALLENGE');
    dispatch(ActiveMinutesTypes.joinChallenge(id));
  };

  const title = isOwn && retry ? 'retryJoin' : isCelebrating ? 'successJoin' : 'join';
  const button = (
    <PrimaryButton
      title={I18n.t(`WellnessCenter.challenges.${title}`)}
      // After joining, the button only shows the celebration.
      onPress={isJoined ? undefined : join}
      // The member can only join one challenge at a time.
      disabled={loading || isReloading}
      showActivityIndicator={(isOwn && loading) || isReloading}
      style={styles.button}
    />
  );
  return (
    <Collapsible isOpen={isOpen}>
      {isCelebrating ? (
        <Animation text="🔥" numberOfElems={25} testID="confetti">
          <Animation text="💯" numberOfElems={20}>
            {button}
          </Animation>
        </Animation>
      ) : (
        button
      )}
    </Collapsible>
  );
}

/** More than the button ever needs. */
const HEIGHT = 120;

function Collapsible({ isOpen, children }: { isOpen: boolean; children: React.ReactNode }) {
  const share = useRef(new Animated.Value(Number(isOpen))).current;
  const [isMoving, setIsMoving] = useState(false);
  const wasOpen = useRef(isOpen);
  useEffect(() => {
    if (wasOpen.current === isOpen) return;
    wasOpen.current = isOpen;
    setIsMoving(true);
    // The native driver can't animate heights.
    const motion = Animated.timing(share, {
      toValue: Number(isOpen),
      duration: MOTION_MILLISECONDS,
      useNativeDriver: false,
    });
    motion.start(({ finished }) => finished && setIsMoving(false));
    return () => motion.stop();
  }, [isOpen, share]);

  const maxHeight = share.interpolate({ inputRange: [0, 1], outputRange: [0, HEIGHT] });
  // When fully open, nothing may be cut off, because the confetti flies beyond the edges.
  const isClipped = isMoving || !isOpen;
  return (
    <Animated.View style={[{ maxHeight, opacity: share }, isClipped && styles.clipped]} testID="animatedView">
      {(isOpen || isMoving) && children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: { marginHorizontal: 0, marginBottom: Metrics.baseMargin * 1.25 },
  clipped: { overflow: 'hidden' },
});
