import { useMemo } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import { ApplicationStyles, Metrics } from '../../Themes';
import { Icon } from '../pictures/Icon';
import { type ActionSheetCallback, type ActionSheetOptions, useActionSheet } from '../windows/ActionSheet';
import { type MoreAction, shownActions } from './shownActions';

export type ButtonMoreActionProps = {
  actions?: readonly MoreAction[];
  analyticsName?: string;
  /** Both callbacks run first and can prevent the default action. */
  onPress?: (press: { preventDefault: () => void; options: ActionSheetOptions; callback: ActionSheetCallback }) => void;
  onPressActionSheetAction?: (
    choice: Pick<MoreAction, 'value' | 'handler'> & {
      preventDefault: () => void;
      choiceIndex: number;
      actions: readonly MoreAction[];
    },
  ) => void;
  size?: number;
};

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});

const NONE: readonly MoreAction[] = [];

/** Runs a callback and returns whether it prevented the default action. */
function isPrevented(ask: (preventDefault: () => void) => void): boolean {
  let prevented = false;
  ask(() => {
    prevented = true;
  });
  return prevented;
}

/** A button with three dots that opens a sheet of actions. */
export function ButtonMoreAction({
  actions = NONE,
  analyticsName,
  onPress,
  onPressActionSheetAction,
  size = Metrics.icons.medium,
}: ButtonMoreActionProps) {
  const { showActionSheet, actionSheet } = useActionSheet();
  const shown = useMemo(() => shownActions(actions), [actions]);

  const record = (value: string) => {
    if (analyticsName) _Analytics.trackEvent('button_click', { button_value: value, screen_name: analyticsName });
  };

  const choose: ActionSheetCallback = (choiceIndex = -1) => {
    const action = shown[choiceIndex];
    if (!action) return;
    const { value, handler } = action;
    const ask = (preventDefault: () => void) =>
      onPressActionSheetAction?.({ preventDefault, handler, value, choiceIndex, actions: shown });
    if (isPrevented(ask)) return;
    record(value);
    handler?.();
  };

  const openSheet = () => {
    const options = {
      ...ApplicationStyles.actionSheet,
      options: shown.map(({ value }) => value),
      destructiveButtonIndex: shown.findIndex(({ destructive }) => destructive),
      cancelButtonIndex: shown.findIndex(({ cancellable }) => cancellable),
    };
    if (isPrevented((preventDefault) => onPress?.({ preventDefault, options, callback: choose }))) return;
    record('show action sheet');
    showActionSheet(options, choose);
  };

  return (
    <>
      <TouchableOpacity
        style={styles.button}
        onPress={openSheet}
        accessibilityRole="button"
        aria-label={I18n.t('Common.showMore')}
        aria-haspopup="dialog"
        testID="moreBtn"
      >
        <Icon variant="materialIcons" src="more-vert" size={size} color="text" />
      </TouchableOpacity>
      {actionSheet}
    </>
  );
}

export default ButtonMoreAction;
