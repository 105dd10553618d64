import { configureStore } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { Provider } from 'react-redux';
import { Animation } from './Components/Animation';
import * as B from './Components/Buttons';
import { DevToolsProvider, useDevTools } from './Components/DevToolsProvider';
import { List } from './Components/List';
import { ListItem } from './Components/ListItem';
import { NoticeBarContainer } from './Components/NoticeBarContainer';
import { QRCodeAppModal } from './Components/QRCodeAppModal';
import { ResponsiveScrollView } from './Components/ResponsiveScrollView';
import { Shimmer } from './Components/Shimmer';
import { SignupLogoHeader } from './Components/SignupLogoHeader';
import { TessarinAutolink } from './Components/TessarinAutolink';
import { TessarinBranding } from './Components/TessarinBranding';
import { TessarinMarkdown } from './Components/TessarinMarkdown';
import { TessarinWebView } from './Components/TessarinWebView';
import { Tooltip } from './Components/Tooltip';
import { Typography } from './Components/Typography';
import { ScrollableItemWrapper, useDynamicScrollIntoView } from './Components/useDynamicScrollIntoView';
import { AppConfig } from './Config/AppConfig';
import { AppSessionTypes, appSessionReducer } from './Core/state/appSession';
import { Images } from './Themes/images';
import { AppThemeProvider } from './Themes/AppThemeProvider';

Object.assign(Images, { qrCodeAppStore: (p: { width: number; height: number }) => <View style={{ ...p, backgroundColor: 'black' }} /> });
const store = configureStore({ reducer: { appSession: appSessionReducer } });
Object.assign(globalThis, { store, offline: () => store.dispatch(AppSessionTypes.setIsConnected(false)) });

const md = `# A **heading** of two parts
## Second
### Third
Rest for *two days* and **drink water**, or [call us](tel:+14165550123).
A second line with \`code\` and https://example.com/a_b.

- Sync your device with the **Fitbit app**.
- Press the button below and sign in to your **Fitbit account**, which may take a moment on a slow connection, so wait.
  - nested
1. One
2. Two

> A quote with [bad](javascript:alert(1)) link

---
![A walk](/pic.png) ![A walk](http://localhost:4871/pic.svg)
After the picture.`;

function Buttons() {
  return (
    <ScrollView>
      {Object.entries(B.default).map(([name, Button]) => (
        <View key={name}>
          <Button analyticsName={name} onPress={() => {}}>{name}</Button>
          <Button disabled title={`${name} off`} />
        </View>
      ))}
      <B.PrimaryButton slim leftIcon="add-photo-alternate" title="Add a photo" onPress={() => {}} />
      <B.SecondaryButton leftIcon="add-photo-alternate" title="Ajouter une photo de votre ordonnance ou de votre carte d’assurance maladie provinciale" onPress={() => {}} />
      <B.SecondaryActiveButton showActivityIndicator title="Busy" onPress={() => {}} />
    </ScrollView>
  );
}

function Lists() {
  const [last, setLast] = useState('');
  return (
    <NoticeBarContainer stackStyle={1} localNotices={[{ title: 'Location', text: 'Please allow it. '.repeat(8), onPress: () => setLast('notice') }, { text: 'Up to three' }]}>
      <List>
        <ListItem title="Profile" subtitle="Name and date of birth" onPress={() => setLast('profile')} />
        <ListItem title="Born" rightTitle="1990-02-03" hideIconComponent />
        <ListItem title="Selected" selected iconName="check" onPress={() => {}} />
        <ListItem title={'A long title that has to wrap over several lines on a narrow phone '.repeat(2)} rightTitle="MM/YY" onPress={() => {}} bottomDivider={false} />
      </List>
      <Text testID="last">{last}</Text>
      <Shimmer width={180} height={20} />
      <Shimmer width={40} height={40} shimmerStyle={{ borderRadius: 20, marginTop: 8 }} />
    </NoticeBarContainer>
  );
}

function Floating() {
  return <NoticeBarContainer float localNotices={[{ text: 'Floating notice' }]}><Typography>Under it</Typography></NoticeBarContainer>;
}

function Burst() {
  const [disabled, setDisabled] = useState(true);
  return (
    <View style={{ flex: 1, padding: 20 }}>
      <Animation text="🔥" numberOfElems={25} disabled={disabled} testID="confetti">
        <Animation text="💯" numberOfElems={20} disabled={disabled}>
          <B.PrimaryButton title="Celebrate" onPress={() => { setDisabled(true); setTimeout(() => setDisabled(false), 10); }} />
        </Animation>
      </Animation>
    </View>
  );
}

function Tooltips() {
  const tip = (name: string) => (
    <Tooltip content={<Typography color="white">Aim to repeat each habit 3 times or more every week to get a 🔥.</Typography>} analyticsName={name} testID={name}>
      <Typography>{name}</Typography>
    </Tooltip>
  );
  return (
    <View style={{ flex: 1, justifyContent: 'space-between' }}>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>{tip('topleft')}{tip('topright')}</View>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>{tip('bottomleft')}{tip('bottomright')}</View>
    </View>
  );
}

function Texts() {
  return (
    <ResponsiveScrollView>
      <TessarinAutolink text="Call (416) 555-0123, see www.example.com or write to SUPPORT@tessarin.example. Joe: joe@www.acme.test" />
      <TessarinMarkdown markdown={md} />
      <TessarinMarkdown markdown={md} styles={{ p: { fontSize: 18 }, imageWrapper: { height: 40 } }} />
    </ResponsiveScrollView>
  );
}

function Web() {
  const [messages, setMessages] = useState<string[]>([]);
  const uri = new URLSearchParams(location.search).get('uri') ?? 'http://localhost:4872/page.html';
  return (
    <View style={{ flex: 1 }}>
      <TessarinWebView uri={uri} onEvent={(event) => setMessages((all) => [...all, JSON.stringify(event)])} />
      <Text testID="messages">{messages.join('|')}</Text>
    </View>
  );
}

function Brand() {
  const [qr, setQr] = useState(false);
  const { setToolName, setToolFunction } = useDevTools();
  useEffect(() => {
    setToolName('Fill in');
    setToolFunction(() => Object.assign(globalThis, { filled: ((globalThis as { filled?: number }).filled ?? 0) + 1 }));
  }, [setToolName, setToolFunction]);
  return (
    <View style={{ flex: 1, padding: 20 }}>
      <SignupLogoHeader title="Create your account" subtitle="A subtitle that says more" />
      <B.PrimaryButton title="QR" onPress={() => setQr(true)} />
      <QRCodeAppModal isVisible={qr} onClose={() => setQr(false)} />
      <TessarinBranding />
    </View>
  );
}

function Items() {
  const [item, scrollTo] = useDynamicScrollIntoView({ align: 'top', insets: { top: 16 } });
  return (
    <View>
      <B.PrimaryButton title="To 30" onPress={() => scrollTo('30')} />
      {Array.from({ length: 60 }, (_, i) => String(i)).map((key) => (
        <ScrollableItemWrapper key={key} {...item(key)}><Typography style={{ padding: 12 }} testID={`item${key}`}>{key}</Typography></ScrollableItemWrapper>
      ))}
    </View>
  );
}
const Scrolling = () => <ResponsiveScrollView wrapIntoView testID="scroll"><Items /></ResponsiveScrollView>;

const pages = { Buttons, Lists, Floating, Burst, Tooltips, Texts, Web, Brand, Scrolling };

function Trial() {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    AppConfig.overrideKey('TESSARIN_BRANDING_ENABLED', true).then(() => setReady(true));
  }, []);
  const Page = pages[location.hash.slice(1) as keyof typeof pages] ?? Buttons;
  if (!ready) return null;
  return (
    <AppThemeProvider>
      <DevToolsProvider>
        <Provider store={store}><Page /></Provider>
      </DevToolsProvider>
    </AppThemeProvider>
  );
}

registerRootComponent(Trial);
