/** For a button that stays pressed. Screen readers announce it as selected on phones and as pressed in browsers. */
export const asToggle = (isPressed: boolean): object => ({
  accessibilityState: { selected: isPressed },
  'aria-pressed': isPressed,
});
