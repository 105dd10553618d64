import type { ComponentType, PropsWithChildren, Ref } from 'react';

/** The payment service's context for everything below it. */
export type PaymentProvider = ComponentType<PropsWithChildren<{ publishableKey: string }>>;

type CardDetails = { type: 'Card'; name: string; currency: 'cad' };

/** What stands for the card that is in the field. An error says what is wrong with it, and never holds its number. */
export type TokenResult = { token: { id: string }; error?: undefined } | { error: object; token?: undefined };

export type CardFieldHandle = { createToken(details: CardDetails): Promise<TokenResult> };

/** The field takes the look of the app's own. */
export type CardFieldLook = {
  backgroundColor: string;
  borderColor: string;
  borderRadius: number;
  color: string;
  placeholderColor: string;
  errorColor: string;
  fontSize: number;
};

/** The payment service's own field: what is typed there is known to nobody else. */
export type CardField = ComponentType<{ ref: Ref<CardFieldHandle>; look: CardFieldLook }>;
