/** A browser's date picker is itself a field, and two date fields below each other would be confusing. */
export const isSheetInField = true;
