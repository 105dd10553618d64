import type { Calendar } from './calendar.types';

export const calendar: Calendar = {
  addEvent: async () => {
    throw new Error('A browser has no calendar');
  },
  async openFile(address) {
    if (!/^data:text\/calendar[;,]/i.test(address)) throw new Error('This is no calendar file');
    const link = document.createElement('a');
    // What follows a "#" would not belong to the file any more.
    link.href = address.replaceAll('#', '%23');
    link.download = 'event.ics';
    link.click();
  },
};
