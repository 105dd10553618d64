import { useLayoutEffect, useState } from 'react';
import { LayoutAnimation } from 'react-native';
import { useReducedMotion } from '../Components/motion/useReducedMotion';
import type { AnyPost } from '../Messaging/state/records';
import { device } from '../Platform/device';

/** How a question and its form share the screen. */
export type Layout = {
  /** The page is at most as high as the screen, and its parts scroll by themselves. */
  shrinkCard: boolean;
  shrinkReplyPanel: boolean;
  replyPanelNoGrow: boolean;
  /** The form lies over the page. */
  overlayReplyForm: boolean;
};

const isBrowser = device.platform === 'web';

const layout = (
  shrinkCard: boolean,
  shrinkReplyPanel: boolean,
  replyPanelNoGrow = false,
  overlayReplyForm = false,
) => ({
  shrinkCard,
  shrinkReplyPanel,
  replyPanelNoGrow,
  overlayReplyForm,
});

/** A sheet on phones, and a part of the page in browsers. */
const sheet = layout(true, isBrowser, isBrowser, true);

const layouts: Readonly<Record<string, Layout>> = {
  prompt_text: layout(true, false),
  prompt_choice_single: layout(true, true),
  prompt_choice_multi: layout(false, false),
  prompt_choice_search: sheet,
  // In browsers, the page scrolls if the window is too low for the question and the picture.
  prompt_choice_image_map: isBrowser ? layout(false, false) : sheet,
  prompt_booking: layout(true, false, false, true),
  prompt_address: sheet,
  prompt_file: layout(true, true),
  prompt_provider_list: layout(false, true),
  prompt_multi_subprompt: layout(false, true),
};

export function getLayoutConfig(question?: AnyPost): Layout {
  const type = String(question?.props?.type);
  return (Object.hasOwn(layouts, type) && layouts[type]) || layout(true, true);
}

const isSame = (one: Layout, other: Layout) =>
  (Object.keys(one) as (keyof Layout)[]).every((name) => one[name] === other[name]);

/** The layout for a question. On phones, if questions move up, the other parts slide to their new positions. */
export function useLayout(question: AnyPost | undefined, isSideways: boolean): Layout {
  const [current, setCurrent] = useState(() => getLayoutConfig(question));
  const isStill = useReducedMotion();

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each question
  useLayoutEffect(() => {
    const next = getLayoutConfig(question);
    if (isSideways && isSame(next, current)) return;
    const { duration, update } = LayoutAnimation.Presets.spring;
    if (!isSideways && !isStill) LayoutAnimation.configureNext({ duration, update });
    setCurrent(next);
  }, [question?.id]);
  return current;
}
