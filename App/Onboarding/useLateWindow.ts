import { type ComponentType, useState } from 'react';
import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';
import { lateCode } from '../Platform/lateCode';

/** A window whose code is fetched when a member first asks for it. Gives it once it is there, and how to ask. */
export function useLateWindow<Props>(load: () => Promise<{ default: ComponentType<Props> }>) {
  const [Window, setWindow] = useState<ComponentType<Props> | null>(null);
  const fetchWindow = () =>
    lateCode(load).then(
      (module) => setWindow(() => module.default),
      () => alert(I18n.t('WelcomeScreen.errorTitle'), I18n.t('error.internet')),
    );
  return [Window, fetchWindow] as const;
}
