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

/** Turns a card into a token, so that its number never reaches our own services. */
export const Stripe = {
  create: (baseURL: string, apiKey: string) => {
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded', Authorization: `Bearer ${apiKey}` };
    return remembered(baseURL, () => clientOn(createHttpClient({ baseURL, headers, timeout: 20000 })));
  },
};
