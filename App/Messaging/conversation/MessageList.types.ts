import type { ReactNode, Ref } from 'react';

export type MessageListHandle = { scrollToNewest(isAnimated: boolean): void };

export type MessageListProps = {
  ref?: Ref<MessageListHandle>;
  /** The ids of the posts, newest first. */
  ids: readonly (string | number)[];
  /** Draws the post at this index of `ids`. */
  renderPost: (index: number) => ReactNode;
  /** Drawn below the newest post. */
  children?: ReactNode;
  /** Called at every scrolling, with whether the newest post is visible. */
  onAtBottom: (isAtBottom: boolean) => void;
  /** Called at every scrolling, with whether the oldest post is visible or soon will be. */
  onNearOldest: (isNear: boolean) => void;
};

/** Within this distance of the newest post, the member counts as reading the newest posts. */
export const AT_BOTTOM = 70;
