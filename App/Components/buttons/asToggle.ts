/** For a button that stays pressed. Phones say that it is selected, browsers that it is pressed. */
export const asToggle = (isPressed: boolean): object => ({
  accessibilityState: { selected: isPressed },
  'aria-pressed': isPressed,
});
