import { act } from 'react';
import { TessarinWebView } from '../Components/web/TessarinWebView';
import { playServices } from '../Store/testing';
import { showScreen } from '../Store/testingScreens';
import { WebContentView } from './WebContentView';

const uri = 'https://a.example/page';

test.each([
  ['an article is checked while it loads', <WebContentView key="article" uri={uri} />, 1],
  ['an address that may work only once is first opened by the frame', <TessarinWebView key="other" uri={uri} />, 0],
])('%s', async (_, view, early) => {
  const sent = playServices(() => ({ body: '' }));
  const { find } = await showScreen(view);
  expect(sent).toHaveLength(early);
  await act(async () => void find('iframe').dispatchEvent(new Event('load')));
  expect(sent).toHaveLength(1);
});
