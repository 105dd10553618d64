import { memo, type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, TouchableOpacity, View } from 'react-native';
import styled, { useTheme } from 'styled-components/native';
import { useNativeDriver } from '../../Components/motion/nativeDriver';
import { dayjs } from '../../I18n/dates';
import { Colors } from '../../Themes/colors';
import { Fonts } from '../../Themes/fonts';
import { usePost } from './contexts';
import { MessageText } from './MessageText';
import { usePostMenu } from './usePostMenu';

const TAIL = 6;

type Look = { $color: string; $rtl: boolean };

export const MessageContainer__MessageWrapper = styled.View<Look>`
  position: relative;
  max-width: ${({ theme }) => (theme.isBigScreen ? 600 : 240)}px;
  margin-bottom: ${TAIL}px;
  padding: ${({ theme }) => theme.metrics.baseMargin * 0.75}px;
  border-radius: 10px;
  ${({ $rtl }) => ($rtl ? 'border-bottom-right-radius: 0px;' : 'border-bottom-left-radius: 0px;')}
  background-color: ${({ $color }) => $color};
`;

export const MessageContainer__Triangle = styled.View<Look>`
  position: absolute;
  bottom: ${-TAIL}px;
  ${({ $rtl }) => ($rtl ? 'right: 0px; transform: rotate(90deg);' : 'left: 0px;')}
  width: 0px;
  height: ${TAIL}px;
  border-style: solid;
  border-top-width: ${TAIL}px;
  border-right-width: ${TAIL}px;
  border-top-color: ${({ $color }) => $color};
  border-right-color: transparent;
`;

type MessageContainerProps = {
  children?: ReactNode;
  /** Placed on the member's side. */
  rtl?: boolean;
  isError?: boolean;
};

/** A speech bubble. */
export function MessageContainer({ children, rtl = false, isError }: MessageContainerProps) {
  const { disabled, patientMsgBg, practitionerMsgBg } = useTheme().colors;
  const color = isError ? disabled : rtl ? patientMsgBg : practitionerMsgBg;
  return (
    <MessageContainer__MessageWrapper $color={color} $rtl={rtl}>
      {children}
      <MessageContainer__Triangle $color={color} $rtl={rtl} />
    </MessageContainer__MessageWrapper>
  );
}

function TimeOfDay({ at }: { at: number }) {
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: 200, useNativeDriver }).start();
  }, [opacity]);
  return <Animated.Text style={[styles.time, { opacity }]}>{dayjs(at).format('LT')}</Animated.Text>;
}

/** In browsers, the arrow keys find messages by this attribute. */
const asMessage = (isMember: boolean): object => ({ dataSet: { message: isMember ? 'own' : '' } });

/** A text message. A press shows when it was sent; a long press opens its menu. */
export const TextMessage = memo(() => {
  const { post, isMember } = usePost();
  const { openPostMenu, actionSheet } = usePostMenu();
  const [isTimeShown, setIsTimeShown] = useState(false);
  const hasFailed = Boolean(post.props?.failed);
  return (
    <View style={isMember ? styles.ofMember : styles.ofCareTeam}>
      <TouchableOpacity
        activeOpacity={0.8}
        onPress={() => setIsTimeShown(!isTimeShown)}
        onLongPress={openPostMenu}
        style={!hasFailed && styles.selectable}
        // The arrow keys reach the messages. With Tab, members would have to pass them all to get to the text field.
        focusable={false}
        // If the message were one element for an iPhone's screen reader, the links in its text could not be reached.
        accessible={false}
        {...asMessage(isMember)}
      >
        <MessageContainer rtl={isMember} isError={hasFailed}>
          <MessageText text={post.message} style={isMember ? styles.memberText : styles.careTeamText} />
        </MessageContainer>
      </TouchableOpacity>
      {isTimeShown && <TimeOfDay at={post.create_at} />}
      {actionSheet}
    </View>
  );
});

const text = { ...Fonts.style.body, fontSize: 16, lineHeight: 20 };

const styles = StyleSheet.create({
  ofMember: { alignItems: 'flex-end', flexShrink: 1 },
  ofCareTeam: { alignItems: 'flex-start', flexShrink: 1 },
  selectable: { userSelect: 'text' } as object,
  careTeamText: { ...text, color: Colors.text },
  memberText: { ...text, color: Colors.darkText },
  time: { ...Fonts.style.caption, minHeight: 12, color: Colors.textSecondary },
});
