import type { ValueOf } from './common.types';

export const ChargeStatus = {
  PENDING: 'pending',
  PAID: 'paid',
  DISPUTED: 'disputed',
  REFUNDED: 'refunded',
  CANCELLED: 'cancelled',
} as const;
export type ChargeStatus = ValueOf<typeof ChargeStatus>;

export const BillingMethod = {
  CREDIT_CARD: 'credit_card',
  CHEQUE: 'cheque',
  PRE_AUTHORIZED_DEBIT: 'pre_authorized_debit',
  ELECTRONIC_FUNDS_TRANSFER: 'electronic_funds_transfer',
} as const;
export type BillingMethod = ValueOf<typeof BillingMethod>;

export const EmailPreference = {
  BILINGUAL_ENGLISH_FRENCH: 'bilingual-english-french',
  BILINGUAL_FRENCH_ENGLISH: 'bilingual-french-english',
  ENGLISH: 'english',
  FRENCH: 'french',
} as const;
export type EmailPreference = ValueOf<typeof EmailPreference>;

export const MemberIdType = { EMAIL: 'email', EMPLOYEE_ID: 'employee_id' } as const;
export type MemberIdType = ValueOf<typeof MemberIdType>;

export * as V2 from './penwickV2.types';
