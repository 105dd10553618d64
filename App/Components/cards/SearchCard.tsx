import type { ReactNode } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import styled from 'styled-components/native';
import { device } from '../../Platform/device';
import { Colors, Metrics } from '../../Themes';
import { Button } from '../buttons/Button';
import { SearchField } from '../forms/SearchField';
import { ProgressBar } from '../motion/ProgressBar';
import { IntakeBottomSheet } from '../windows/IntakeBottomSheet';

export type SearchCardProps = {
  /** Not shown in browsers. */
  title?: string;
  placeholder?: string;
  searchTerm?: string;
  onTextChange?: (text: string) => void;
  onClearSearchButtonPress?: () => void;
  disabled?: boolean;
  running?: boolean;
  content?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** The button is only shown in browsers. */
  ctaTitle?: string;
  ctaOnPress?: () => void;
  ctaDisabled?: boolean;
};

const ContentContainer = styled(Animated.View)`
  border-radius: ${({ theme }) => theme.metrics.borderRadius.medium}px;
  background-color: ${({ theme }) => theme.colors.elementsBg};
  overflow: hidden;
  ${({ theme }) => theme.shadows.normal}
`;

/** A search field above its results: in a sheet on phones, in a card on the page in browsers. */
export function SearchCard({
  title,
  placeholder,
  searchTerm,
  onTextChange,
  onClearSearchButtonPress,
  disabled,
  running = false,
  content,
  style,
  ctaTitle,
  ctaOnPress,
  ctaDisabled,
}: SearchCardProps) {
  const header = (
    <View style={styles.header}>
      <SearchField
        style={styles.field}
        placeholder={placeholder}
        value={searchTerm}
        onChange={onTextChange}
        showClearButton={Boolean(searchTerm)}
        onClearButtonPress={onClearSearchButtonPress}
        disabled={disabled}
      />
      <ProgressBar total={1} current={1} processing={running} show={running} />
    </View>
  );

  if (device.platform !== 'web') {
    return (
      <IntakeBottomSheet
        inline
        title={title}
        style={style}
        ContentHeaderComponent={header}
        ContentBodyComponent={content}
        contentContainerStyle={styles.page}
        scrollStyle={styles.page}
        scrollContentStyle={styles.scrolled}
      />
    );
  }
  return (
    <ContentContainer style={style}>
      {header}
      {content}
      {ctaOnPress && ctaTitle && (
        <View style={styles.buttonContainer}>
          <Button title={ctaTitle} onPress={ctaOnPress} disabled={ctaDisabled} testID="submit-button" />
        </View>
      )}
    </ContentContainer>
  );
}

const styles = StyleSheet.create({
  header: { backgroundColor: Colors.elementsBg },
  field: { padding: Metrics.baseMargin },
  page: { backgroundColor: Colors.appBg },
  // Keeps the last row clear of the system's bar at the bottom of the screen.
  scrolled: { paddingBottom: Metrics.bottomSpace + Metrics.baseMargin },
  buttonContainer: { alignItems: 'flex-end', padding: Metrics.baseMargin },
});

export default SearchCard;
