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

/** A spinner for those who wait longer than a blink; nobody else sees anything flash. */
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
 * A screen whose code is fetched when it is first opened, or before that by `preloadScreens`. React's own `lazy` keeps
 * a member waiting for a third of a second even when the code is there, and cannot try again. One that `isQuiet` comes
 * by itself, over other screens: until it is there, nothing shows of it, not even a button to try again.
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

/** Fetches the code of all screens, one after the other, whenever the app has nothing else to do. */
export async function preloadScreens(): Promise<void> {
  for (let fetchScreen = toPreload.shift(); fetchScreen; fetchScreen = toPreload.shift()) {
    await idle();
    // One that fails is fetched again when it is opened.
    await fetchScreen().catch(() => {});
  }
}

const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
