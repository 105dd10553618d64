import type { ComponentType, PropsWithChildren, Ref } from 'react';

/** The payment service's React context. */
export type PaymentProvider = ComponentType<PropsWithChildren<{ publishableKey: string }>>;

type CardDetails = { type: 'Card'; name: string; currency: 'cad' };

/** The token for the card in the field, or what is wrong with the card. The error never contains the card number. */
export type TokenResult = { token: { id: string }; error?: undefined } | { error: object; token?: undefined };

export type CardFieldHandle = { createToken(details: CardDetails): Promise<TokenResult> };

/** The style of the field, so that it looks like the app's own. */
export type CardFieldLook = {
  backgroundColor: string;
  borderColor: string;
  borderRadius: number;
  color: string;
  placeholderColor: string;
  errorColor: string;
  fontSize: number;
};

/** The payment service's own field, so that the app never sees the card number. */
export type CardField = ComponentType<{ ref: Ref<CardFieldHandle>; look: CardFieldLook }>;
