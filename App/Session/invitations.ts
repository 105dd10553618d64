/** Stands in the queue for "another organization": no invitation, but an access code that the member holds. */
export const CLAIM_ACCESS = 'claim_access';
