import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type LayoutChangeEvent, Pressable, StyleSheet, View } from 'react-native';
import styled from 'styled-components/native';
import { useScreenView } from '../../Components/layout/useScreenView';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { device } from '../../Platform/device';

const SHOWN_WHOLE_MILLISECONDS = 5000;

type ExpandProps = {
  /** Always shown. */
  collapseTriggerContent: ReactNode;
  children?: ReactNode;
  expanded?: boolean;
  /** Called with the state that a press asks for. Without it, the block opens and closes by itself. */
  onExpand?: (isOpen: boolean) => void;
  /** The height of the open block until its content has been measured. */
  expandToHeight: number;
};

/** A block that opens and closes when pressed. */
export function Expand({ collapseTriggerContent, children, expanded = true, onExpand, expandToHeight }: ExpandProps) {
  const [isOpen, setIsOpen] = useState(expanded);
  const [contentHeight, setContentHeight] = useState(0);
  const [maxHeight] = useState(() => new Animated.Value(0));
  useEffect(() => setIsOpen(expanded), [expanded]);

  const target = contentHeight || expandToHeight;
  useEffect(() => {
    Animated.timing(maxHeight, { toValue: isOpen ? target : 0, duration: 150, useNativeDriver: false }).start();
  }, [isOpen, target, maxHeight]);

  const measure = ({ nativeEvent }: LayoutChangeEvent) => setContentHeight(nativeEvent.layout.height);
  return (
    <Pressable
      role="button"
      aria-expanded={isOpen}
      onPress={() => (onExpand ? onExpand(!isOpen) : setIsOpen(!isOpen))}
      style={styles.expand}
    >
      {collapseTriggerContent}
      <Animated.View style={[styles.body, { maxHeight }]}>
        <View onLayout={device.platform === 'web' ? measure : undefined}>{children}</View>
      </Animated.View>
    </Pressable>
  );
}

/** How many members are waiting ahead of this one. The number never rises, which would be discouraging. */
export function EstimatedTimeComponent({ positionInQueue }: { positionInQueue: number }) {
  const { isBigScreen } = useScreenView();
  const [isExpanded, setIsExpanded] = useState(true);
  const [count, setCount] = useState(positionInQueue);
  if (positionInQueue < count) setCount(positionInQueue);

  useEffect(() => {
    const timer = setTimeout(() => setIsExpanded(false), SHOWN_WHOLE_MILLISECONDS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <EstimatedTimeComponent__EstimationCard>
      <Icon variant="material" src="timer-sand" color="accent" size={isExpanded ? 40 : 20} />
      <Expand
        expanded={isExpanded}
        onExpand={setIsExpanded}
        expandToHeight={isBigScreen ? 32 : 100}
        collapseTriggerContent={
          <EstimatedTimeComponent__ExpandContent>
            <EstimatedTimeComponent__Title aria-level={2} variant={isExpanded ? 'h3' : 'h4'} $isExpanded={isExpanded}>
              {I18n.t('ConversationScreen.estimatedTime.title', { count })}
            </EstimatedTimeComponent__Title>
          </EstimatedTimeComponent__ExpandContent>
        }
      >
        {isExpanded && (
          <EstimatedTimeComponent__ExpandContent>
            <Typography color="dim">
              {I18n.t('ConversationScreen.estimatedTime.numberOfOtherPeople', { count })}
            </Typography>
          </EstimatedTimeComponent__ExpandContent>
        )}
      </Expand>
    </EstimatedTimeComponent__EstimationCard>
  );
}

const EstimatedTimeComponent__EstimationCard = styled.View`
  flex-direction: row;
  align-items: center;
  align-self: center;
  gap: 8px;
  max-width: ${({ theme }) => (theme.isBigScreen ? 600 : 350)}px;
  margin-bottom: 8px;
  padding: 12px 16px;
  border: 1px solid ${({ theme }) => theme.colors.elementsBorder};
  border-radius: 30px;
  background-color: ${({ theme }) => theme.colors.elementsBg};
  ${({ theme }) => theme.shadows.normal}
`;

const EstimatedTimeComponent__ExpandContent = styled.View`
  max-width: ${({ theme }) => (theme.isBigScreen ? 500 : 250)}px;
`;

const EstimatedTimeComponent__Title = styled(Typography)<{ $isExpanded: boolean }>`
  margin-bottom: ${({ $isExpanded }) => ($isExpanded ? 4 : 0)}px;
`;

const styles = StyleSheet.create({
  expand: { flexShrink: 1, minHeight: 44, justifyContent: 'center' },
  body: { overflow: 'hidden' },
});
