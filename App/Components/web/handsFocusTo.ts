/**
 * For a part of the page, in browsers: when its focused control disappears, the focus goes to an element with this
 * selector. Elsewhere, it goes to the heading above.
 */
export const handsFocusTo = (selector: string): object => ({ dataSet: { handsFocusTo: selector } });
