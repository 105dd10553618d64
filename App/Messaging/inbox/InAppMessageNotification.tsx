import { CommonActions } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, Image, Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { useReducedMotion } from '../../Components/motion/useReducedMotion';
import { readOutOnIphones } from '../../Components/texts/readOutOnIphones';
import { Typography } from '../../Components/texts/Typography';
import { LoggerTypes } from '../../Core/state/logger';
import { getCurrentRouteName, navigate, navigationRef } from '../../Navigation/navigation';
import { AboveScreens } from '../../Platform/AboveScreens';
import { useAppDispatch } from '../../Store/hooks';
import { ApplicationStyles, Colors, Images, Metrics } from '../../Themes';
import { MattermostAvatar } from './MattermostAvatar';
import { useNotice } from './notice';

export const MESSAGE_AUTO_HIDE_TIMEOUT = 7000;
const SLIDE_AWAY_MILLISECONDS = 333;

const HIDDEN = -(100 + Metrics.statusBarHeight);
/** In points, up or down. A shorter movement counts as a tap. */
const MIN_DRAG = 2;
const DRAG_TO_DISMISS = -10;

function openConversation(channelId?: string): void {
  // Change the open conversation instead of putting another one on top, which would be in the way when going back. The
  // questions about the member's health have a separate screen, which can't show other conversations.
  if (['conversation', 'newConversation'].includes(getCurrentRouteName() ?? '')) {
    navigationRef.dispatch(CommonActions.setParams({ channelId, exitAlert: undefined }));
  } else navigate('conversation', { channelId });
}

type Timer = ReturnType<typeof setTimeout>;

/** Slides down over any screen when the care team has written. */
export function InAppMessageNotification() {
  const notice = useNotice();
  const { postId, channelId, name, message, avatarUrl, onConversationOfPost, shouldNotify } = notice;
  const dispatch = useAppDispatch();
  const isStill = useReducedMotion();
  const [offset] = useState(() => new Animated.Value(HIDDEN));
  const [isPresent, setIsPresent] = useState(false);
  const isActive = useRef(false);
  const previous = useRef<Partial<typeof notice>>({});
  const timers = useRef<{ hide?: Timer; open?: Timer }>({}).current;

  const log = (event: string) => dispatch(LoggerTypes.log(`InAppMessageNotification ${event}`));

  function slideTo(toValue: number): void {
    const arrive = () => setIsPresent(isActive.current);
    if (isStill) {
      offset.setValue(toValue);
      arrive();
    } else Animated.spring(offset, { toValue, useNativeDriver: false }).start(({ finished }) => finished && arrive());
  }

  function hide(): void {
    isActive.current = false;
    clearTimeout(timers.hide);
    slideTo(HIDDEN);
  }

  function show(): void {
    if (!isActive.current) log(`shown (postId: ${postId})`);
    isActive.current = true;
    setIsPresent(true);
    slideTo(0);
    readOutOnIphones(`${name}: ${message}`);
    clearTimeout(timers.hide);
    timers.hide = setTimeout(() => {
      hide();
      log(`hidden by timeout (postId: ${postId})`);
    }, MESSAGE_AUTO_HIDE_TIMEOUT);
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: other changes don't show or hide the banner
  useEffect(() => {
    const before = previous.current;
    previous.current = notice;
    if (shouldNotify) {
      // Each message is announced only once, even if the banner was hidden in the meantime.
      if (postId && postId !== before.postId) show();
    } else if (isActive.current) {
      if (onConversationOfPost && !before.onConversationOfPost) log(`hidden by visiting channel ${postId}`);
      hide();
    }
  }, [postId, shouldNotify, onConversationOfPost]);

  useEffect(
    () => () => {
      clearTimeout(timers.hide);
      // After signing out, the conversation must not open any more.
      clearTimeout(timers.open);
    },
    [timers],
  );

  function onPress(): void {
    if (!isActive.current) return;
    hide();
    log(`tapped (postId: ${postId})`);
    timers.open = setTimeout(() => openConversation(channelId), SLIDE_AWAY_MILLISECONDS);
  }

  const drag = useDrag({
    onMove: (distance) => offset.setValue(distance),
    onEnd(distance) {
      if (distance >= DRAG_TO_DISMISS) return slideTo(0);
      hide();
      log(`hidden by swipe (postId: ${postId})`);
    },
  });

  return (
    <View style={styles.host} pointerEvents="box-none" aria-live="polite">
      {isPresent && (
        <AboveScreens>
          <Animated.View
            {...drag.handlers}
            style={[styles.container, { transform: [{ translateY: offset }] }]}
            testID="inAppMessage"
          >
            <Pressable role="button" onPress={() => !drag.isDragging() && onPress()} style={styles.messageContainer}>
              <View style={styles.avatarContainer}>
                {avatarUrl ? (
                  <MattermostAvatar picture={avatarUrl} />
                ) : (
                  <Image source={Images.logoNurse} style={styles.defaultAvatar} />
                )}
              </View>
              <View style={styles.messageTextContainer}>
                <Typography numberOfLines={1}>{name}</Typography>
                <Typography variant="bodySmall" numberOfLines={1} style={styles.message}>
                  {message}
                </Typography>
              </View>
            </Pressable>
          </Animated.View>
        </AboveScreens>
      )}
    </View>
  );
}

export default InAppMessageNotification;

type Drag = { onMove: (distance: number) => void; onEnd: (distance: number) => void };

/** Takes over the touch from the button inside as soon as the finger moves. */
function useDrag({ onMove, onEnd }: Drag) {
  const touch = useRef({ start: 0, isDragging: false }).current;
  const distanceOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageY - touch.start;

  const end = (event: GestureResponderEvent) => {
    onEnd(distanceOf(event));
    // In a browser, releasing also causes a click right afterwards, which must not count as a tap.
    setTimeout(() => {
      touch.isDragging = false;
    });
  };
  return {
    isDragging: () => touch.isDragging,
    handlers: {
      onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
        touch.start = nativeEvent.pageY;
        return false;
      },
      onMoveShouldSetResponderCapture: (event: GestureResponderEvent) => Math.abs(distanceOf(event)) >= MIN_DRAG,
      onResponderGrant() {
        touch.isDragging = true;
      },
      onResponderMove: (event: GestureResponderEvent) => onMove(distanceOf(event)),
      onResponderRelease: end,
      onResponderTerminate: end,
    },
  };
}

const { baseMargin, statusBarHeight } = Metrics;
/** These styles only exist in browsers, so React Native's types don't have them. */
const inBrowser = { userSelect: 'none', cursor: 'pointer', boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)' } as ViewStyle;

const styles = StyleSheet.create({
  host: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10_000 },
  container: {
    backgroundColor: Colors.elementsBg,
    borderRadius: 6,
    ...ApplicationStyles.shadow,
    ...inBrowser,
    marginHorizontal: baseMargin / 2,
    marginTop: statusBarHeight + baseMargin / 2,
    padding: baseMargin / 3,
  },
  messageContainer: { flexDirection: 'row', alignItems: 'center' },
  messageTextContainer: { flexShrink: 1, marginRight: baseMargin },
  avatarContainer: { margin: baseMargin / 2 },
  message: { marginTop: 2, opacity: 0.75 },
  defaultAvatar: { width: 36, height: 36, resizeMode: 'contain' },
});
