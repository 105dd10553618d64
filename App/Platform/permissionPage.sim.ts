import type { OpenPermissionPage } from './permissionPage.types';
import { inPhoneLanguage } from './phoneQuestion';
import { openBrowserPage } from './simulatedBrowser';
import { simulatedPhone } from './simulatedPhone';

/** Shown like another app, which closes when a link leads back. */
export const openPermissionPage: OpenPermissionPage = async (address) => {
  if (!/^https?:/i.test(address)) throw new Error('Not a web page');
  const { page, frame } = openBrowserPage({
    title: inPhoneLanguage('Permission', 'Autorisation'),
    address,
    onCancel: () => page.remove(),
    // Scripts are forbidden, because the link back leads to the app for browsers, which must not start in this frame.
    prepare: (frame) => frame.setAttribute('sandbox', 'allow-forms allow-same-origin'),
  });
  frame.onload = () => {
    const { href = '' } = frame.contentWindow?.location ?? {};
    if (!new URL(href).searchParams.has('_branch_match_id')) return;
    page.remove();
    simulatedPhone.openLink(href);
  };
};
