import type { Stripe, StripeCardElement } from '@stripe/stripe-js';
import settings from 'deployment-settings';
import { useEffect, useImperativeHandle, useRef } from 'react';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { alert } from './alert';
import type { CardField as CardFieldType } from './payments.types';

const runScript = (address: string) =>
  new Promise<void>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = address;
    script.onload = () => resolve();
    script.onerror = reject;
    document.head.append(script);
  });

/** The service requires that its script is always loaded from its own server. */
async function fetchVendor(): Promise<Stripe | null> {
  if (settings.PAYMENT_SCRIPT) await runScript(settings.PAYMENT_SCRIPT);
  const { loadStripe } = await import('@stripe/stripe-js/pure');
  return loadStripe(AppConfig.STRIPE_PUBLIC_KEY);
}

const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 30_000;

export const CardField: CardFieldType = ({ ref, look }) => {
  const place = useRef<HTMLDivElement>(null);
  const field = useRef<{ vendor: Stripe; card: StripeCardElement }>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the field is made once and keeps its first look
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isShown = true;
    // React empties the ref while another screen covers this one.
    const element = place.current as HTMLDivElement;
    async function show(pause: number) {
      const vendor = await fetchVendor().catch(() => null);
      if (!isShown) return;
      if (!vendor) {
        timer = setTimeout(show, pause, Math.min(2 * pause, LONGEST_PAUSE));
        return;
      }
      const { color, fontSize, placeholderColor, errorColor } = look;
      const card = vendor.elements({ locale: I18n.baseLocale === 'fr' ? 'fr-CA' : 'en' }).create('card', {
        hidePostalCode: true,
        style: {
          // Browsers on iPhones zoom into fields with smaller letters and don't zoom out again.
          base: { color, fontSize: `${Math.max(fontSize, 16)}px`, '::placeholder': { color: placeholderColor } },
          invalid: { color: errorColor },
        },
      });
      card.mount(element);
      field.current = { vendor, card };
    }
    show(FIRST_PAUSE);
    return () => {
      isShown = false;
      clearTimeout(timer);
      field.current?.card.destroy();
      field.current = null;
    };
  }, []);

  useImperativeHandle(
    ref,
    () => ({
      async createToken({ name, currency }) {
        const answer = await field.current?.vendor.createToken(field.current.card, { name, currency });
        if (answer?.token) return { token: answer.token };
        const error = answer?.error ?? { type: 'api_connection_error' };
        // The field shows what is wrong with the card, but not that a network or an extension blocks its service.
        if (error.type === 'api_connection_error') {
          alert(I18n.t('error.alert.addCreditCardSaga'), I18n.t('error.internet'));
        }
        return { error };
      },
    }),
    [],
  );

  const { backgroundColor, borderColor, borderRadius } = look;
  const box = {
    backgroundColor,
    borderRadius,
    border: `1px solid ${borderColor}`,
    padding: '14px 12px',
    minHeight: 20,
  };
  return <div ref={place} style={box} data-testid="CARD_FIELD" />;
};
