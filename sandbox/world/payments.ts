import type { Card } from './members';

/** Something that a member is asked to pay in a conversation. */
export type Charge = {
  id: string;
  memberId: string;
  amount: string;
  description: string;
  status: 'pending' | 'paid';
};

export const createCharges = (): Charge[] => [
  { id: 'ch1', memberId: '7001', amount: '25.00', description: 'Medical note for work', status: 'pending' },
];

/** A card that was typed into the payment service's field, and what becomes of it. */
export type CardToken = { card: Card; outcome: 'good' | 'declined_later' | 'card_declined' | 'expired_card' };

/** One that the payment service has never given stands for a good card. */
export const cardOf = (tokens: Map<string, CardToken>, token: string, name: string): CardToken =>
  tokens.get(token) ?? {
    card: {
      cardholder_name: name,
      last_4_digits: '4242',
      expiration_month: 4,
      expiration_year: new Date().getFullYear() + 3,
    },
    outcome: token.includes('declined') ? 'declined_later' : 'good',
  };
