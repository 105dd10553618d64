import type { Calendar } from './calendar.types';
import { calendar as browser } from './calendar.web';
import { askHolder, inPhoneLanguage } from './phoneQuestion';
import { simulatedPhone } from './simulatedPhone';

export const calendar: Calendar = {
  ...browser,
  async addEvent(event) {
    const { language, events } = simulatedPhone.settings;
    const day = { dateStyle: 'full', timeZone: 'UTC' } as const;
    const when = event.allDay ? day : ({ dateStyle: 'full', timeStyle: 'short' } as const);
    const isSaved = await askHolder(
      inPhoneLanguage('New event', 'Nouvel événement'),
      [event.title, new Date(event.startDate).toLocaleString(language, when), event.notes].filter(Boolean).join('\n'),
      [inPhoneLanguage('Cancel', 'Annuler'), inPhoneLanguage('Add', 'Ajouter')],
    );
    if (isSaved) simulatedPhone.setEvents([...events, event]);
  },
};
