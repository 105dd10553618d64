type Condition = boolean | null | undefined | (() => Condition) | readonly Condition[];

export type MoreAction = {
  /** The text in the sheet, which is also the name in analytics. */
  value: string;
  handler?: () => void;
  /** The action is shown if all conditions are true. Undefined counts as true, null as false. */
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
