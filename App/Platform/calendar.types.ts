/** Times are in UTC, such as "2024-05-01T14:30:00.000Z". */
export type CalendarEvent = {
  title: string;
  startDate: string;
  endDate: string;
  notes?: string;
  /** Whole days, from midnight to midnight in any time zone. */
  allDay?: boolean;
};

/** The member's own calendar. The member confirms every event. */
export interface Calendar {
  /** On phones: opens the system's screen for new events with these values. Resolves even if the member cancels. */
  addEvent(event: CalendarEvent): Promise<void>;
  /** In browsers: opens a calendar file ("data:text/calendar…") with the program for such files. */
  openFile(address: string): Promise<void>;
}
