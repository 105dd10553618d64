/** A browser's zoom belongs to the member. */
export {};
