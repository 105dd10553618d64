import { NavigationContainer } from '@react-navigation/native';
import { configureStore } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { Provider } from 'react-redux';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Toast } from '../App/Components/Toast';
import { Typography } from '../App/Components/Typography';
import { IntakeBottomSheet } from '../App/Components/IntakeBottomSheet';
import { _Analytics } from '../App/Core/analytics';
import { ChannelContext, ChatContext, PostContext } from '../App/Messaging/conversation/contexts';
import { LastPostExtras } from '../App/Messaging/conversation/LastPostExtras';
import { getPostComponent } from '../App/Messaging/posts/getPostComponent';
import { normalizePostActions } from '../App/Messaging/posts/normalise';
import { rootReducer } from '../App/Store/rootReducer';
import { Colors } from '../App/Themes';
import { AppThemeProvider } from '../App/Themes/AppThemeProvider';

const store = configureStore({ reducer: rootReducer as never, middleware: () => [] as never });
const ics = (text: string) => `data:text/calendar;charset=utf8,${encodeURI(text)}`;
const event = ics('BEGIN:VCALENDAR\r\nBEGIN:VEVENT\r\nSUMMARY:Follow-up\\, Dr. Byron\r\nDTSTART;TZID=America/Toronto:20300501T143000\r\nDTEND;TZID=America/Toronto:20300501T150000\r\nDESCRIPTION:Bring your card\r\nEND:VEVENT\r\nEND:VCALENDAR');
const now = Date.now();
const raw: Record<string, any> = {
  text: { message: 'How can I help? Call 514-555-0199 or see www.example.org' },
  carePlan: { props: { actions: [{ uri: 'https://x/encounter/301', text: 'Care plan' }] } },
  videoCall: { props: { actions: [{ uri: 'https://x/start-encounter/301' }] } },
  charge: { type: 'custom_tessarin_system', props: { type: 'charge', amount: '25.00', description: 'Travel vaccine', href: 'https://x/charges/ch1' } },
  chargeLink: { message: '%[Pay](https://x/charge?amt=25.00&desc=Travel%20vaccine&uuid=1)' },
  address: { message: 'Where do you live?', last: true, props: { type: 'findAddress.v1', button: 'Search for your address', place_type: 'address' } },
  pharmacy: { last: true, props: { type: 'findAddress.v1', button: 'Find a pharmacy', place_type: 'establishment' } },
  microApp: { message: 'Book your appointment', props: { type: 'microAppCta.v1', microapp: { id: 'selfScheduling' } } },
  cms: { message: 'Here is something to read.', props: { type: 'prompt_choice_single', choices: [{ link: '/audio/sleepMeditation0000000', context: { link_type: 'cms' } }] } },
  calendar: { message: 'Your appointment is booked.', props: { type: 'prompt_choice_single', utterance: 'utter_calendar_url', choices: [{ id: 1, display: 'Add to calendar', link: event }, { id: 2, display: 'Other', link: ics('x') }, { id: 3, display: 'none' }] } },
  resource: { message: 'This may help.', props: { resource: 'https://example.org/' } },
  badResource: { message: 'This is hostile.', props: { resource: 'javascript:alert(1)' } },
  missing: { message: 'How are you feeling today?', props: { missingData: true } },
  file: { file_ids: ['f1'] }, pdf: { file_ids: ['f2'] }, doc: { file_ids: ['f3'] }, myPdf: { mine: true, file_ids: ['f2'] },
  pendingFile: { mine: true, localFile: {}, isLocal: true, props: { failed: true, localId: 1 } },
  single: { message: 'Is it urgent?', last: true, props: { type: 'prompt_choice_single', choices: [{ id: 'y', display: 'Yes' }, { id: 'n', display: 'No' }, { id: 'm', display: 'I am not sure; it comes and goes and I would rather talk to somebody about it' }] } },
  multi: { message: 'Which symptoms do you have?', last: true, props: { type: 'multiSelect.v1', choices: [{ display: 'Fever' }, { display: 'Cough' }, { display: 'Headache' }] } },
  providers: { message: 'Who would you like to see?', last: true, props: { type: 'prompt_provider_list', choices: [{ id: 1, type: 'appointment', provider_id: 5, display: 'Ada Byron' }, { id: 2, type: 'skip', display: 'More options' }] } },
};
const only = new URLSearchParams(location.search).get('only');
const shown = Object.entries(raw).filter(([name]) => !only || only.split(',').includes(name));
const said = ((window as any).said = [] as unknown[]);
const say = (name: string) => (...args: unknown[]) => said.push([name, ...args]);
const chat: any = { channelId: 'ep1', userId: 'me', sendMessage: say('sendMessage'), sendSingleChoiceAnswer: say('single'), sendMultiChoiceAnswer: say('multi'), sendTextWithPayload: say('payload'), setSelectedAddress: say('address') };

function Page() {
  const [sheet] = useState(only === 'sheet');
  if (sheet) return <View style={{ flex: 1, backgroundColor: Colors.appBg }}><Typography>Below</Typography><IntakeBottomSheet title="Where do you live?" onOpen={say('open')} onClose={say('close')} ContentHeaderComponent={<Typography>Fixed</Typography>} ContentBodyComponent={<View>{Array.from({ length: 60 }, (_, i) => <Typography key={i} style={{ padding: 8 }}>Row {i}</Typography>)}</View>} contentContainerStyle={{ backgroundColor: Colors.appBg }} /></View>;
  return (
    <ScrollView style={{ flex: 1, backgroundColor: Colors.appBg }} contentContainerStyle={{ padding: 16, gap: 12, width: '100%', maxWidth: 800, alignSelf: 'center' }}>
      {shown.map(([name, { last, mine, ...fields }]) => {
        const wire = { id: name, user_id: 'u', create_at: now, update_at: now, channel_id: 'ep1', type: '', message: '', ...fields };
        const post: any = fields.isLocal ? wire : normalizePostActions(wire);
        const Renderer = getPostComponent(post);
        return (
          <PostContext.Provider key={name} value={{ post, isMember: Boolean(mine), isLastPost: Boolean(last) } as any}>
            <View id={name}>
              <View style={{ flexDirection: 'row', alignItems: 'flex-end', justifyContent: mine ? 'flex-end' : 'flex-start' }}>
                {!mine && <View style={{ width: 40, height: 40, marginRight: 8, borderRadius: 20, backgroundColor: '#bbb' }} />}
                <Renderer />
              </View>
              {last && <LastPostExtras />}
            </View>
          </PostContext.Provider>
        );
      })}
    </ScrollView>
  );
}
registerRootComponent(() => (
  <Provider store={store}>
    <SafeAreaProvider>
      <NavigationContainer>
        <AppThemeProvider>
          <ChatContext.Provider value={chat}>
            <ChannelContext.Provider value="ep1">
              <Page />
              <Toast />
            </ChannelContext.Provider>
          </ChatContext.Provider>
        </AppThemeProvider>
      </NavigationContainer>
    </SafeAreaProvider>
  </Provider>
));
_Analytics.init();
