import type { ComponentType, ReactNode } from 'react';
import { KeyboardAvoidingView, Pressable, ScrollView, StyleSheet } from 'react-native';
import styled from 'styled-components/native';
import { I18n } from '../I18n/I18n';
import { device } from '../Platform/device';
import { Metrics } from '../Themes/metrics';

type Navigation = { goBack: () => void };

const BottomSheetModal__OuterContainer = styled.View`
  flex: 1;
`;

const BottomSheetModal__DismissOverlay = styled(Pressable)`
  flex-grow: 1;
  min-height: ${Metrics.statusBarHeight + Metrics.buttons.height}px;
`;

/** Scrolls if the window is too low for its content. */
const BottomSheetModal__InnerContainer = styled(ScrollView).attrs(({ theme }) => ({
  contentContainerStyle: {
    padding: theme.metrics.baseMargin * 2,
    paddingBottom: theme.metrics.baseMargin * 2 + Metrics.bottomSpace,
  },
  alwaysBounceVertical: false,
  keyboardShouldPersistTaps: 'handled' as const,
}))`
  flex-grow: 0;
  background-color: ${({ theme }) => theme.colors.elementsBg};
  border-top-left-radius: 20px;
  border-top-right-radius: 20px;
`;

/** Shows a route as a sheet that is as tall as its content. The screen below stays visible above it. */
export function BottomSheetModal({ children, navigation }: { children: ReactNode; navigation: Navigation }) {
  return (
    <KeyboardAvoidingView style={styles.fill} behavior={device.platform === 'ios' ? 'padding' : undefined}>
      <BottomSheetModal__OuterContainer>
        <BottomSheetModal__DismissOverlay
          testID="dismiss-overlay"
          role="button"
          aria-label={I18n.t('AccessibilityIcons.close')}
          onPress={() => navigation.goBack()}
        />
        <BottomSheetModal__InnerContainer>{children}</BottomSheetModal__InnerContainer>
      </BottomSheetModal__OuterContainer>
    </KeyboardAvoidingView>
  );
}

export function withBottomSheetModal<Props extends { navigation: Navigation }>(Screen: ComponentType<Props>) {
  return function ScreenInSheet(props: Props) {
    return (
      <BottomSheetModal {...props}>
        <Screen {...props} />
      </BottomSheetModal>
    );
  };
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
