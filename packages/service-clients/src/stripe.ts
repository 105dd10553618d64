import { createHttpClient, type HttpClient } from '@tessarin/http';
import { rememberLast } from './rememberLast';

const clientOn = (api: HttpClient) => ({
  createCardToken: async (name: string, number: string, expMonth: string, expYear: string, cvc: string) => {
    const card =
      `card[name]=${encodeURIComponent(name)}&card[number]=${number}` +
      `&card[exp_month]=${expMonth}&card[exp_year]=${expYear}&card[cvc]=${cvc}`;
    const response = await api.post<{ id?: string }>('/tokens', card);
    if (!response.ok || !response.data?.id) throw response.data;
    return response.data.id;
  },
});

const remembered = rememberLast<ReturnType<typeof clientOn>>();

/** Exchanges a card for a token, so that our own services never see the card number. */
export const Stripe = {
  create: (baseURL: string, apiKey: string) => {
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded', Authorization: `Bearer ${apiKey}` };
    return remembered(baseURL, () => clientOn(createHttpClient({ baseURL, headers, timeout: 20000 })));
  },
};
