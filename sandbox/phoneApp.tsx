import { act, create, type ReactTestInstance, type ReactTestRenderer } from 'react-test-renderer';
import { startSandbox } from './server';
import { BOT } from './world/chat/channels';
import type { Question } from './world/chat/questions';
import * as questions from './world/chat/questions';
import { type Said, say } from './world/chat/voice';
import type { Episode } from './world/episodes';

type Real = typeof globalThis & { nodeFetch: typeof fetch };

/** A conversation that Maya has with a nurse. */
export const HEADACHE = 'ep-headache';

/** Every type of full-screen question, with each of its options. */
export const allQuestions: Question[] = [
  questions.matter,
  questions.symptoms,
  questions.howMuch,
  questions.since,
  questions.medication,
  questions.pharmacy,
  questions.picture,
  questions.lowMood,
  questions.dentistCall('2030-05-01'),
  questions.readThrough,
];

/** `npm test` builds bundles at the same time, which slows these tests down. */
const PATIENCE = 60_000;

/** For tests: the whole app with the files of real phones, and a sandbox for it. */
export async function startPhoneApp() {
  const running = await startSandbox();
  // The settings expect the sandbox at the page's address.
  Object.assign(globalThis, { fetch: (globalThis as Real).nodeFetch, location: { origin: running.url } });
  const { App } = await import('../App/App');
  const navigation = await import('../App/Navigation/navigation');
  const { appStore: store } = await import('../App/Store/store');
  const { I18n } = await import('../App/I18n/I18n');
  const { LoginTypes } = await import('../App/Session/state/login');

  let app: ReactTestRenderer | undefined;
  const page = () => {
    if (!app) throw new Error('The app isn’t open yet');
    return app.root;
  };

  const isFound = (match: (element: ReactTestInstance) => boolean) => page().findAll(match).length > 0;
  const shows = (text: string) => () => isFound(({ props }) => [props.children].flat().includes(text));

  async function until(isDone: () => boolean, what = String(isDone)): Promise<void> {
    const end = Date.now() + PATIENCE;
    while (Date.now() < end) {
      await act(async () => new Promise((resolve) => setTimeout(resolve, 20)));
      if (isDone()) return;
    }
    const seen = page().findAll(({ props }) => typeof props.children === 'string');
    const texts = new Set(seen.map(({ props }) => props.children));
    throw new Error(`Not found: ${what}. The screen showed: ${[...texts].join(' | ')}`);
  }

  async function press(...names: string[]): Promise<void> {
    const isButton = ({ props }: ReactTestInstance) =>
      typeof props.onPress === 'function' &&
      [props.title, props['aria-label'], props.testID, props.children?.props?.children].some((name) =>
        names.includes(name),
      );
    await until(() => isFound(isButton), names.join(' or '));
    await act(async () => page().findAll(isButton)[0]?.props.onPress({}));
  }

  /** The bot writes in the conversation about the headache. */
  function write(said: Said) {
    const { world } = running.sandbox;
    return say(world, world.episodes.find(({ id }) => id === HEADACHE) as Episode, BOT, said);
  }

  return {
    ...running,
    I18n,
    navigation,
    store,
    page,
    isFound,
    shows,
    until,
    press,
    open() {
      act(() => {
        app = create(<App />);
      });
    },
    /** Signs in as Maya on the provider's page, and opens the address to which it redirects. */
    async signIn(): Promise<void> {
      const isPage = ({ type, props }: ReactTestInstance) =>
        String(type) === 'WebView' && props.source.uri.includes('/auth0/authorize');
      await press('Log In', 'Connexion');
      await until(() => isFound(isPage));
      const { source, onNavigationStateChange } = page().find(isPage).props;
      const answer = await fetch(source.uri, {
        method: 'POST',
        headers: { 'content-type': 'application/x-www-form-urlencoded' },
        body: 'person=maya@courriel.example',
        redirect: 'manual',
      });
      await act(async () => onNavigationStateChange({ url: answer.headers.get('location') }));
    },
    write,
    /** The bot asks a question that fills the screen of an open conversation. Returns its text. */
    async ask(question: Question): Promise<string> {
      const props = { ...question.props, member_app_fullscreen: question.fullscreen ?? {} };
      const { id, message } = write({ ...question, props });
      // The form appears after its question, and its code is loaded with the first one.
      await until(() => isFound(({ props }) => props.question?.id === id && props.disabled === false), message);
      await until(() => !isFound(({ type }) => typeof type === 'function' && type.name === 'LateSpinner'), message);
      return message;
    },
    async end(): Promise<void> {
      // Signing out stops all repeated requests.
      act(() => void store.dispatch(LoginTypes.logout('End of the test')));
      await until(() => isFound(({ props }) => ['Log In', 'Connexion'].includes(props.title)));
      act(() => app?.unmount());
      await running.close();
      // The status bar gets its colour shortly after the last screen.
      await new Promise((resolve) => setTimeout(resolve, 500));
    },
  };
}

export type PhoneApp = Awaited<ReturnType<typeof startPhoneApp>>;
