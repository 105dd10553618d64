import type { OpenPermissionPage } from './permissionPage.types';
import { inPhoneLanguage } from './phoneQuestion';
import { openBrowserPage } from './simulatedBrowser';
import { simulatedPhone } from './simulatedPhone';

/** Another app, which the phone leaves as soon as a link leads back. */
export const openPermissionPage: OpenPermissionPage = async (address) => {
  if (!/^https?:/i.test(address)) throw new Error('No web page');
  const { page, frame } = openBrowserPage({
    title: inPhoneLanguage('Permission', 'Autorisation'),
    address,
    onCancel: () => page.remove(),
    // Without scripts: the way back leads to the app for browsers, which must not start in here.
    prepare: (frame) => frame.setAttribute('sandbox', 'allow-forms allow-same-origin'),
  });
  frame.onload = () => {
    const { href = '' } = frame.contentWindow?.location ?? {};
    if (!new URL(href).searchParams.has('$deeplink_path')) return;
    page.remove();
    simulatedPhone.openLink(href);
  };
};
