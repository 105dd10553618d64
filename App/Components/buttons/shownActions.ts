type Condition = boolean | null | undefined | (() => Condition) | readonly Condition[];

export type MoreAction = {
  /** The text in the sheet, also the name under which the choice is recorded. */
  value: string;
  handler?: () => void;
  /** Shown only when every condition holds. Without one the action is shown, but null hides it. */
  enable?: Condition;
  destructive?: boolean;
  cancellable?: boolean;
};

const holds = (condition: Condition): boolean => {
  if (Array.isArray(condition)) return condition.every(holds);
  if (typeof condition === 'function') return holds(condition());
  return condition === undefined || Boolean(condition);
};

export const shownActions = (actions: readonly MoreAction[]) => actions.filter(({ enable }) => holds(enable));
