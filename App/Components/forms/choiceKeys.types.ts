/** Properties that give a box or a group of radio buttons the keys which browsers give their own. */
export type ChoiceKeys = {
  pressWithSpace: (press?: () => void) => object;
  moveWithArrows: object;
};
