import { useCallback, useEffect, useMemo, useState } from 'react';
import { AppConfig } from '../Config/AppConfig';
import { _Analytics } from '../Core/analytics';
import { appendQueryParams } from '../Core/queryParams';
import { I18n } from '../I18n/I18n';
import { clipboard } from '../Platform/clipboard';
import { device } from '../Platform/device';
import { share as sheet } from '../Platform/share';
import type { ShareOptions, ShareResult } from '../Platform/share.types';

type Text = string | null | undefined;
type Params = Parameters<typeof appendQueryParams>[1];

const normalUrl = (url: string) => new URL(url).href.replace(/\/$/, '');

export const copyToClipboard = (text = '') => clipboard.setText(text);

/** Opens the system's window for sharing a text or a link. */
export function useShare(
  initial: { title?: Text; message?: Text; url?: Text } = {},
  initialOptions: ShareOptions = {},
) {
  const [content, setContent] = useState({
    title: initial.title || null,
    message: initial.message || null,
    url: initial.url ? normalUrl(initial.url) : null,
  });
  const [options, setOptions] = useState(initialOptions);
  const [{ isSharing, error, results }, setState] = useState({
    isSharing: false,
    error: null as unknown,
    /** The newest comes first. */
    results: [] as readonly ShareResult[],
  });

  const setters = useMemo(() => {
    const set = (change: Partial<typeof content>) => setContent((content) => ({ ...content, ...change }));
    return {
      setTitle: (title: Text) => set({ title: title || null }),
      setMessage: (message: Text) => set({ message: message || null }),
      setUrl: (url: Text) => set({ url: url ? normalUrl(url) : null }),
    };
  }, []);

  const share = useCallback(async () => {
    setState((state) => ({ ...state, isSharing: true, error: null }));
    try {
      const given = Object.entries(content).filter(([, value]) => value !== null);
      const result = await sheet.open(Object.fromEntries(given), options);
      if (result) setState((state) => ({ ...state, results: [result, ...state.results] }));
    } catch (error) {
      setState((state) => ({ ...state, error }));
    } finally {
      setState((state) => ({ ...state, isSharing: false }));
    }
  }, [content, options]);

  return { ...content, ...setters, options, setOptions, share, isSharing, result: results[0], results, error };
}

/** Shares a link that opens a screen of the app. */
export function useShareDeepLink(baseUrl: string, params: Params, { analyticsName }: { analyticsName?: string } = {}) {
  const given = Object.fromEntries(Object.entries(params ?? {}).filter(([, value]) => value !== null));
  const link = appendQueryParams(baseUrl.replace(/#.*/s, ''), given);
  // On Android only texts can be shared, so the link is sent as one.
  const part = device.platform === 'android' ? 'message' : 'url';
  const handle = useShare({ [part]: link });
  const { setMessage, setUrl, result } = handle;

  useEffect(() => (part === 'message' ? setMessage(link) : setUrl(link)), [link, part, setMessage, setUrl]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each result is reported once
  useEffect(() => {
    if (!result || !analyticsName) return;
    const { action, activityType } = result;
    _Analytics.trackEvent('button_click', { button_value: action, trigger: activityType, screen: analyticsName });
  }, [result]);

  return handle;
}

type Configuration = Readonly<Record<string, unknown>>;

/**
 * A link from the configuration. It is either the same for all languages, or that of the first language that has one.
 */
export function loadUrlFromConfig(key: string, locales: readonly string[] = [], config: Configuration = AppConfig) {
  const links = config[key];
  if (locales.length === 0) return undefined;
  if (typeof links === 'string' && links) return normalUrl(links);
  const table = Object(links) as Record<string, unknown>;
  const locale = locales.find((code) => Object.hasOwn(table, code) && table[code]);
  if (!locale) throw new Error(`Conf[${links}][${locales.join('|')}] not defined`);
  return normalUrl(String(table[locale]));
}

type ConfiguredKey = Extract<keyof typeof AppConfig, `${string}_DEEP_LINK_URL`>;
type Names = { analyticsName?: string; locale?: string };

export function useShareDeepLinkFromConfig(
  key: ConfiguredKey,
  params: Params,
  { analyticsName, locale = I18n.locale }: Names = {},
  config: Configuration = AppConfig,
) {
  const [baseUrl] = useState(() => loadUrlFromConfig(key, [locale, I18n.locale, I18n.baseLocale], config) ?? '');
  return useShareDeepLink(baseUrl, params, { analyticsName });
}
