import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionCard } from '../../Components/cards/ActionCard';
import { alertFailure } from '../../Core/alertFailure';
import { type ParsedEvent, parseIcsUrl } from '../../Core/IcsCalendar';
import { calendar } from '../../Platform/calendar';
import { device } from '../../Platform/device';
import { errors } from '../../Platform/errors';
import { openExternal } from '../../Platform/links';
import { usePost } from '../conversation/contexts';
import { TextMessage } from '../conversation/TextMessage';
import { trackPress } from '../trackPress';
import { choicesOf } from './classify';

const sayThatItFailed = () => alertFailure('CannotAddToCalendar');

/** Removes the escapes of calendar files, as in "Bring your card\, please". */
const plain = (text: ParsedEvent['title'] = '') =>
  [text]
    .flat()
    .join('\n')
    .replace(/\\(.)/g, (_, character) => (/n/i.test(character) ? '\n' : character));

function offerEvent(link: string): Promise<void> {
  // The link comes from the post and may lead anywhere. Only calendar files are added to the calendar.
  if (!/^data:text\/calendar[;,]/i.test(link)) return openExternal(link);
  if (device.platform === 'web') return calendar.openFile(link);
  const { title, description, startDate, endDate = startDate, allDay } = parseIcsUrl(link);
  if (!startDate || !endDate) throw new Error('The event has no time');
  return calendar.addEvent({ title: plain(title), notes: plain(description), startDate, endDate, allDay });
}

function add(link: string) {
  try {
    offerEvent(link).catch(sayThatItFailed);
    trackPress('Add to calendar');
  } catch (error) {
    errors.captureException(error);
    sayThatItFailed();
  }
}

/** A text with buttons below it that add events to the member's calendar. */
export const AddToCalendar = memo(() => {
  const { post } = usePost();
  return (
    <View style={styles.column}>
      <TextMessage />
      {choicesOf(post)?.map(
        ({ id, display, link }) =>
          link && (
            <ActionCard
              key={id ?? display}
              title={display}
              iconName="calendar-blank"
              onPress={() => add(String(link))}
            />
          ),
      )}
    </View>
  );
});

const styles = StyleSheet.create({ column: { flexShrink: 1 } });
