import type { Card } from './members';

/** A payment that the care team requests in a conversation. */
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

/** A card that was typed into the payment service's field, and what happens when it is used. */
export type CardToken = { card: Card; outcome: 'good' | 'declined_later' | 'card_declined' | 'expired_card' };

/** The card of a token. Unknown tokens count as valid cards. */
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
