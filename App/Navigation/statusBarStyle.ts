import { systemLook } from '../Platform/systemLook';
import type { StatusBarStyle } from '../Platform/systemLook.types';
import { colorScheme } from '../Themes/colorScheme';

const SETTLE_MILLISECONDS = 100;

const styles: Readonly<Record<string, StatusBarStyle>> = { light: 'light-content', dark: 'dark-content' };
const defaultStyle: StatusBarStyle = colorScheme === 'dark' ? 'light-content' : 'dark-content';

/** Returns a function that sets the style after a series of quick screen changes, and only if it differs. */
export function createStatusBarStyleSetter(): (style?: string) => void {
  let applied: StatusBarStyle | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (style = 'auto') => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      const wanted = styles[style] ?? defaultStyle;
      if (wanted === applied) return;
      systemLook.setStatusBarStyle(wanted);
      applied = wanted;
    }, SETTLE_MILLISECONDS);
  };
}

export const setStatusBarStyle = createStatusBarStyleSetter();
