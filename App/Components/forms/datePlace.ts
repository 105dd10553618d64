/** Whether the date picker is a button inside the date field. Otherwise it is a panel below the field. */
export const isSheetInField = false;
