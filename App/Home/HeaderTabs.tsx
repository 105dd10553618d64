import styled from 'styled-components/native';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { ArrowGroup } from '../Components/forms/ArrowGroup';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { readerRules } from '../Platform/readerRules';
import { Colors, Metrics } from '../Themes';

const { baseMargin } = Metrics;

type HeaderTabEntry = {
  name: string;
  title: string;
  extraProps?: { newContent?: boolean };
};

type HeaderTabProps = { tab: HeaderTabEntry; onPress: (name: string) => void; isActive: boolean };

export function HeaderTab({ tab: { name, title, extraProps }, onPress, isActive }: HeaderTabProps) {
  const ownTitle = `NavigationNameOverwrite.${name}`;
  const label = I18n.exists(ownTitle) ? I18n.t(ownTitle) : title;
  return (
    <StyledTessarinTouchableOpacityTab
      accessibilityRole={readerRules.tabRole}
      aria-selected={isActive}
      testID={`tab-${name}`}
      analyticsName={title}
      onPress={() => onPress(name)}
      // Only labels of several words can wrap.
      style={{ flexShrink: label.includes(' ') ? 1 : 0 }}
    >
      <StyledViewTextWrapper isActive={isActive} testID={isActive ? 'highlightedTab' : undefined}>
        <TextWithDot>
          <StyledTypographyTabText
            variant={isActive ? 'bodyLargeBold' : 'bodyLarge'}
            style={{ color: isActive ? Colors.text : Colors.tabUnselected }}
            align="center"
            maxFontSizeMultiplier={1.2}
          >
            {label}
          </StyledTypographyTabText>
          {extraProps?.newContent && <StyledViewNewContentIndicator testID="TAB_NEW_CONTENT" />}
        </TextWithDot>
      </StyledViewTextWrapper>
    </StyledTessarinTouchableOpacityTab>
  );
}

type HeaderTabsProps = { tabs?: readonly HeaderTabEntry[]; activeTabName?: string; onPress: (name: string) => void };

/** The sub-tabs below a tab's header. A single one needs no button, but its content starts at the same height. */
export function HeaderTabs({ tabs, activeTabName, onPress }: HeaderTabsProps) {
  if (!tabs) return null;
  return (
    <StyledFullwidthWrapper>
      <StyledResponsiveViewContainer role={tabs.length > 1 ? 'tablist' : undefined}>
        {tabs.length > 1 &&
          tabs.map((tab) => (
            <HeaderTab key={tab.name} tab={tab} onPress={onPress} isActive={tab.name === activeTabName} />
          ))}
      </StyledResponsiveViewContainer>
    </StyledFullwidthWrapper>
  );
}

export const StyledFullwidthWrapper = styled.View`
  z-index: 2;
  width: 100%;
  margin-top: ${baseMargin}px;
  border-bottom-width: 1px;
  border-bottom-color: ${Colors.elementsBorder};
`;

export const StyledResponsiveViewContainer = styled(ArrowGroup)`
  flex-direction: row;
  align-self: center;
  width: 100%;
  max-width: 800px;
  padding-left: ${baseMargin * 1.5}px;
  padding-right: ${({ theme }) => (theme.isSmallScreen ? baseMargin * 1.5 : 0)}px;
  gap: ${baseMargin}px;
`;

export const StyledTessarinTouchableOpacityTab = styled(TessarinTouchableOpacity)`
  min-width: 48px;
  min-height: 44px;
`;

/** Aligns titles of one line with the last line of longer ones. */
export const StyledViewTextWrapper = styled.View<{ isActive: boolean }>`
  flex-grow: 1;
  justify-content: flex-end;
  border-bottom-width: 3px;
  border-bottom-color: ${({ isActive }) => (isActive ? Colors.accent : 'transparent')};
`;

const TextWithDot = styled.View`
  flex-direction: row;
  justify-content: center;
`;

export const StyledTypographyTabText = styled(Typography)`
  flex-shrink: 1;
  padding-bottom: ${baseMargin / 2}px;
`;

export const StyledViewNewContentIndicator = styled.View`
  width: 8px;
  height: 8px;
  border-radius: 8px;
  top: -5px;
  left: 3px;
  background-color: ${Colors.errorSnackBarBg};
`;
