/** Prepares a request whose answer must be new: its headers, and what else `fetch` needs for that. */
export type Uncached = (headers: Headers) => { headers: Headers; cache?: 'no-store' };
