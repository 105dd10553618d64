/** Whether the sheet of a date field lies in the field itself, as a button, in place of a panel under it. */
export const isSheetInField = false;
