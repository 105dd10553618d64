/** The browser's sheet is a field too: two of them, one below the other, would ask for two dates. */
export const isSheetInField = true;
