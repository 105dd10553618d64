import type { Calendar } from './calendar.types';

export const calendar: Calendar = {
  addEvent: async () => {
    throw new Error('Browsers cannot add events to a calendar');
  },
  async openFile(address) {
    if (!/^data:text\/calendar[;,]/i.test(address)) throw new Error('This is not a calendar file');
    const link = document.createElement('a');
    // Otherwise, the file would end at the first "#".
    link.href = address.replaceAll('#', '%23');
    link.download = 'event.ics';
    link.click();
  },
};
