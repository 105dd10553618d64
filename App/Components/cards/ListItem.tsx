import type { ComponentType } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { useTheme } from 'styled-components/native';
import { _Analytics } from '../../Core/analytics';
import { Metrics } from '../../Themes/metrics';
import { Icon } from '../pictures/Icon';
import { Typography, type TypographyProps } from '../texts/Typography';

type Part = ComponentType<{ testID?: string }>;

type RowProps = Omit<PressableProps, 'style'> & {
  selected?: boolean;
  bottomDivider?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

export type ListItemProps = Omit<RowProps, 'children'> & {
  title?: string;
  titleVariant?: TypographyProps['variant'];
  /** Replaces the title's text. It needs a title, too. */
  TitleComponent?: Part;
  subtitle?: string;
  subtitleVariant?: TypographyProps['variant'];
  subtitleTestID?: string;
  SubtitleComponent?: Part;
  /** A short value at the right end, such as a date of birth. */
  rightTitle?: string;
  hideIconComponent?: boolean;
  /** The name of a Material Design Icons glyph. */
  iconName?: string;
  IconComponent?: Part;
  analyticsName?: string;
};

export function ListItem({
  title,
  titleVariant = 'subheaderBold',
  TitleComponent,
  subtitle,
  subtitleVariant = 'bodySmall',
  subtitleTestID = 'LIST_ITEM_SUBTITLE',
  SubtitleComponent,
  rightTitle,
  hideIconComponent = false,
  iconName = 'chevron-right',
  IconComponent,
  analyticsName,
  onPress,
  selected = false,
  ...props
}: ListItemProps) {
  // A selected row has a light background in every theme.
  const color = selected ? 'darkText' : 'text';
  const onWrappedPress =
    onPress &&
    ((event: GestureResponderEvent) => {
      if (analyticsName) _Analytics.trackEvent('button_click', { button_value: analyticsName });
      onPress(event);
    });

  return (
    <StyledListItem selected={selected} onPress={onWrappedPress} testID="LIST_ITEM" {...props}>
      <StyledListItemContainer testID="LIST_ITEM_LEFT_CONTAINER">
        {title &&
          (TitleComponent ? (
            <TitleComponent testID="LIST_ITEM_TITLE_COMPONENT" />
          ) : (
            <Typography variant={titleVariant} color={color} testID="LIST_ITEM_TITLE">
              {title}
            </Typography>
          ))}
        {subtitle &&
          (SubtitleComponent ? (
            <SubtitleComponent testID="LIST_ITEM_SUBTITLE_COMPONENT" />
          ) : (
            <Typography variant={subtitleVariant} color={color} testID={subtitleTestID}>
              {subtitle}
            </Typography>
          ))}
      </StyledListItemContainer>
      {rightTitle && (
        <StyledListItemContainer right testID="LIST_ITEM_RIGHT_CONTAINER">
          <Typography variant="bodySmall" color={color} testID="LIST_ITEM_RIGHT_TITLE">
            {rightTitle}
          </Typography>
        </StyledListItemContainer>
      )}
      {!hideIconComponent &&
        (IconComponent ? (
          <IconComponent testID="LIST_ITEM_ICON_COMPONENT" />
        ) : (
          <Icon variant="material" src={iconName} size={24} color="accent" testID="LIST_ITEM_ICON_COMPONENT" />
        ))}
    </StyledListItem>
  );
}

/** The row itself. Without an action it is not a button, and the Tab key skips it. */
export function StyledListItem({ selected, bottomDivider = true, containerStyle, ...props }: RowProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role={props.onPress ? 'button' : undefined}
      focusable={Boolean(props.onPress)}
      tabIndex={props.onPress ? undefined : -1}
      // Browsers can't mark a button as selected, only as the current one.
      accessibilityState={{ selected }}
      {...{ 'aria-current': selected || undefined }}
      {...props}
      style={({ pressed }) => [
        styles.row,
        { backgroundColor: selected ? colors.lightGray : colors.elementsBg },
        bottomDivider && { borderBottomWidth: 1, borderBottomColor: colors.elementsBorder },
        containerStyle,
        styles.sides,
        pressed && props.onPress && { backgroundColor: colors.background },
      ]}
    />
  );
}

export function StyledListItemContainer({ right, style, ...props }: ViewProps & { right?: boolean }) {
  const { metrics } = useTheme();
  return <View {...props} style={[right ? styles.right : styles.column, { gap: metrics.baseMargin / 8 }, style]} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 48, paddingVertical: 14 },
  sides: { paddingLeft: Metrics.baseMargin * 1.5, paddingRight: Metrics.baseMargin * 1.5 },
  column: { flex: 1 },
  // Only as wide as its text, to leave room for a long title.
  right: { flexShrink: 1, maxWidth: '60%', alignItems: 'flex-end' },
});

export default ListItem;
