import { type ComponentType, useState } from 'react';
import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';
import { lateCode } from '../Platform/lateCode';

/**
 * For a window whose code is loaded when a member first opens it. Returns the component once it has loaded, and a
 * function that loads it.
 */
export function useLateWindow<Props>(load: () => Promise<{ default: ComponentType<Props> }>) {
  const [Window, setWindow] = useState<ComponentType<Props> | null>(null);
  const fetchWindow = () =>
    lateCode(load).then(
      (module) => setWindow(() => module.default),
      () => alert(I18n.t('WelcomeScreen.errorTitle'), I18n.t('error.internet')),
    );
  return [Window, fetchWindow] as const;
}
