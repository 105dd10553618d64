import { type ComponentType, type FunctionComponent, useEffect, useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '../Components/motion/Spinner';
import { I18n } from '../I18n/I18n';
import { idle } from '../Platform/idle';
import { lateCode } from '../Platform/lateCode';
import { ScreenFailure } from './ScreenBoundary';

const PATIENCE_MILLISECONDS = 300;
const RETRY_MILLISECONDS = 5000;

const toPreload: (() => Promise<void>)[] = [];

/** A spinner that appears only after a moment, so that it doesn't flash when loading is quick. */
export function LateSpinner() {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), PATIENCE_MILLISECONDS);
    return () => clearTimeout(timer);
  }, []);
  return <View style={styles.centred}>{isLate && <Spinner />}</View>;
}

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>;

/**
 * A screen whose code is loaded when it first opens, or earlier by `preloadScreens`. React's own `lazy` delays a screen
 * by a third of a second even if its code is already there, and can't retry. With `isQuiet`, nothing is shown until the
 * code is there, and it retries by itself; this is for parts that lie over other screens.
 */
export function lazyScreen<Props extends object>(
  load: Load<Props>,
  { preload = true, isQuiet = false } = {},
): FunctionComponent<Props> {
  let Screen: ComponentType<Props> | undefined;
  let loading: Promise<void> | undefined;

  function fetchScreen(): Promise<void> {
    loading ??= load().then(
      (module) => {
        Screen = module.default;
      },
      (error) => {
        loading = undefined;
        throw error;
      },
    );
    return loading;
  }
  if (preload) toPreload.push(fetchScreen);

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each screen, when the table of routes loads
  return function LazyScreen(props: Props) {
    const [hasFailed, setHasFailed] = useState(false);
    const [isAskedAgain, setIsAskedAgain] = useState(false);
    const [, draw] = useReducer((count: number) => count + 1, 0);
    useEffect(() => {
      if (Screen || hasFailed) return;
      const fetching = isAskedAgain ? lateCode(fetchScreen) : fetchScreen();
      fetching.then(draw, () => {
        setHasFailed(true);
        if (isQuiet) setTimeout(setHasFailed, RETRY_MILLISECONDS, false);
      });
    }, [hasFailed, isAskedAgain]);
    if (Screen) return <Screen {...props} />;
    if (isQuiet) return null;
    if (!hasFailed) return <LateSpinner />;
    const tryAgain = () => {
      setIsAskedAgain(true);
      setHasFailed(false);
    };
    return <ScreenFailure text={I18n.t('error.internet')} testID="loadScreenAgain" onRetry={tryAgain} />;
  };
}

/** Loads the code of all screens, one after the other, while the app is idle. */
export async function preloadScreens(): Promise<void> {
  for (let fetchScreen = toPreload.shift(); fetchScreen; fetchScreen = toPreload.shift()) {
    await idle();
    // If this fails, the code is loaded when the screen opens.
    await fetchScreen().catch(() => {});
  }
}

const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
