import type { ReactNode, Ref } from 'react';

export type MessageListHandle = { scrollToNewest(isAnimated: boolean): void };

export type MessageListProps = {
  ref?: Ref<MessageListHandle>;
  /** Of the posts, newest first. */
  ids: readonly (string | number)[];
  /** Draws the post at this place of `ids`. */
  renderPost: (index: number) => ReactNode;
  /** What stands below the newest post. */
  children?: ReactNode;
  /** Whether the newest post is in sight. Told at every scrolling. */
  onAtBottom: (isAtBottom: boolean) => void;
  /** Whether the oldest post is in sight, or soon will be. Told at every scrolling. */
  onNearOldest: (isNear: boolean) => void;
};

/** So near to the newest post, a member has not gone away to read older ones. */
export const AT_BOTTOM = 70;
