/** The queue's entry for "another organization". It is not an invitation: the member has an access code instead. */
export const CLAIM_ACCESS = 'claim_access';
