/** Times are instants, "2024-05-01T14:30:00.000Z". */
export type CalendarEvent = {
  title: string;
  startDate: string;
  endDate: string;
  notes?: string;
  /** Whole days: from midnight to midnight, without a time zone. */
  allDay?: boolean;
};

/** The member's own calendar. Nothing is written into it without them. */
export interface Calendar {
  /** Phones: opens the system's screen for a new event, filled in. Resolves whether the member saves it or not. */
  addEvent(event: CalendarEvent): Promise<void>;
  /** Browsers: hands a calendar file, "data:text/calendar…", to whatever opens such files. */
  openFile(address: string): Promise<void>;
}
