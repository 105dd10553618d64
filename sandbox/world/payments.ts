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
