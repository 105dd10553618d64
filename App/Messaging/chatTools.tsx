import { type DebugTool, debugInfo, debugTools } from '../Core/debug/debugTable';
import { InfoTextBoolean, InfoTextValue } from '../Core/debug/InfoText';
import { dayjs } from '../I18n/dates';
import { getCurrentRouteName } from '../Navigation/navigation';
import { disableRequests, toggleDisableExtraPropsSourceRequests } from '../Services/extraProps';
import { useAppSelector } from '../Store/hooks';
import type { RootState } from '../Store/rootReducer';
import { newestReceivedOf } from './posts/classify';
import { type ChatSocket, instances } from './routines/socket';
import { selectChannel, selectHistory } from './state/history';

const isSocketReady = (state: RootState) => !selectHistory(state).mmSocketNotReady;

const socketTool = (title: string, worksOn: 'open' | 'broken', name: keyof ChatSocket['testUtils']): DebugTool => ({
  title,
  isEnabled: (state) => Boolean(state.login.accessToken) && isSocketReady(state) === (worksOn === 'open'),
  onPress() {
    for (const { testUtils } of instances.values()) testUtils[name]();
  },
});

function ChatInfo() {
  const channel = useAppSelector((state) => selectChannel(state, selectHistory(state).currentChannelId));
  const isReady = useAppSelector(isSocketReady);
  const newest = newestReceivedOf(channel);
  return (
    <>
      {channel && getCurrentRouteName() === 'conversation' && (
        <>
          <InfoTextValue value={`Channel ${channel.channelId}`} />
          <InfoTextValue value={`${channel.msgCount} total messages since channel fetch`} />
          <InfoTextValue value={`${channel.order.length} patient visible messages loaded`} />
          <InfoTextValue value={`Last post at ${newest ? dayjs(newest.create_at).format('HH:mm:ss') : '-'}`} />
          <InfoTextBoolean value={channel.fetchingPosts} trueText="Fetching posts" falseText="Not Fetching posts" />
          <InfoTextBoolean
            value={Boolean(channel.active)}
            trueText="Episode is active"
            falseText="Episode is inactive"
          />
        </>
      )}
      <InfoTextBoolean value={isReady} trueText="Chat Socket Ready" falseText="Chat Socket Not Ready" />
    </>
  );
}

// What the debug menu shows about the chat, and what testers can do to it.
debugInfo.chat = ChatInfo;
Object.assign(debugTools, {
  1: socketTool('Kill Chat Socket', 'open', 'chatSocketKill'),
  2: socketTool('Kill Chat Socket Until Reload', 'open', 'chatSocketKillUntilReload'),
  3: socketTool('Restore Chat Socket', 'broken', 'chatSocketRestore'),
  5: {
    title: () => `${disableRequests ? 'Enable' : 'Disable'} Extra Props Source`,
    onPress: () => toggleDisableExtraPropsSourceRequests(),
  },
} satisfies typeof debugTools);
