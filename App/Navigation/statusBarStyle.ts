import { systemLook } from '../Platform/systemLook';
import type { StatusBarStyle } from '../Platform/systemLook.types';
import { colorScheme } from '../Themes/colorScheme';

const SETTLE_MILLISECONDS = 100;

const defaultColor = colorScheme === 'dark' ? 'light' : 'dark';

/** The colour of the status bar's texts over a screen that asks for this style. */
export const statusBarColor = (style?: string) => (style === 'light' || style === 'dark' ? style : defaultColor);

/** Returns a function that sets the style after a series of quick screen changes, and only if it differs. */
export function createStatusBarStyleSetter(): (style?: string) => void {
  let applied: StatusBarStyle | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (style) => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      const wanted: StatusBarStyle = `${statusBarColor(style)}-content`;
      if (wanted === applied) return;
      systemLook.setStatusBarStyle(wanted);
      applied = wanted;
    }, SETTLE_MILLISECONDS);
  };
}

export const setStatusBarStyle = createStatusBarStyleSetter();
