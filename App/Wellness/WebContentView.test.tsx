import { act } from 'react';
import { createRoot } from 'react-dom/client';
import type { WebFrameProps } from '../Components/WebFrame.types';
import { openLink } from '../Core/openLink';
import { WebContentView } from './WebContentView';

let frame: WebFrameProps;
jest.mock('../Components/WebFrame', () => ({
  WebFrame: (props: WebFrameProps) => {
    frame = props;
    return null;
  },
}));
jest.mock('../Core/openLink', () => ({ openLink: jest.fn() }));

afterEach(() => jest.useRealTimers());

test('the page tells its height, and its links open outside', async () => {
  jest.useFakeTimers();
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const view = document.createElement('div');
  await act(async () =>
    createRoot(view).render(<WebContentView uri="https://a.example/consent" screen="consent" autoHeight />),
  );

  // The page that the script runs in: here the test's own.
  document.body.innerHTML = '<a href="https://b.example/terms"><b>Terms</b></a>';
  jest.spyOn(document.documentElement, 'offsetHeight', 'get').mockReturnValue(812);
  const postMessage = (data: string) => frame.onMessage?.({ data, origin: 'https://a.example' });
  Object.assign(window, { ReactNativeWebView: { postMessage } });
  const script = document.createElement('script');
  script.textContent = frame.script ?? '';
  document.head.append(script);
  expect(document.head.innerHTML).toContain('margin: 24px');

  const click = new MouseEvent('click', { bubbles: true, cancelable: true });
  document.querySelector('b')?.dispatchEvent(click);
  expect(openLink).toHaveBeenCalledWith('https://b.example/terms');
  expect(click.defaultPrevented).toBe(true);

  await act(async () => jest.advanceTimersByTime(1000));
  await act(async () => postMessage('not JSON'));
  expect(view.querySelector<HTMLElement>('[data-testid="webContentView"]')?.style.height).toBe('812px');
});

test('nothing but a web page is shown', async () => {
  frame = { uri: 'none' };
  await act(async () => createRoot(document.createElement('div')).render(<WebContentView uri="javascript:alert(1)" />));
  expect(frame.uri).toBe('none');
});
