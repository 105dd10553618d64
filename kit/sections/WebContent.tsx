import { useCallback, useState } from 'react';
import { View } from 'react-native';
import { Button } from '../../App/Components/buttons/Button';
import { FormTextInput } from '../../App/Components/forms/FormTextInput';
import { TessarinAutolink } from '../../App/Components/texts/TessarinAutolink';
import { TessarinMarkdown } from '../../App/Components/texts/TessarinMarkdown';
import { Typography } from '../../App/Components/texts/Typography';
import { ResponsiveWebView } from '../../App/Components/web/ResponsiveWebView';
import { TessarinWebView } from '../../App/Components/web/TessarinWebView';
import type { PageMessage } from '../../App/Components/web/WebFrame.types';
import { AppConfig } from '../../App/Config/AppConfig';
import { I18n } from '../../App/I18n/I18n';
import { say } from '../address';
import { Column, Columns, Section } from '../Section';

const linked = say(
  'Write to ada@example.com, call 514-555-0199, or read www.example.com/sleep.',
  'Écrivez à ada@example.com, appelez le 514-555-0199 ou lisez www.example.com/sommeil.',
);

const markdown = say(
  `## Sleeping better
A **calm evening** helps, and so does *the same hour* every night.
Put the telephone away.

1. Dim the lights
2. Open the window

- No coffee after noon
- A walk, [as we say here](https://example.com/walk)

> You are not alone: one in three adults sleeps badly.

---
This [link](javascript:alert(1)) leads nowhere. Type \`sleep\` in the chat.`,
  `## Mieux dormir
Une **soirée calme** aide, tout comme *la même heure* chaque soir.
Rangez le téléphone.

1. Tamisez la lumière
2. Ouvrez la fenêtre

- Pas de café après midi
- Une marche, [comme nous le disons ici](https://example.com/walk)

> Vous n’êtes pas seul : un adulte sur trois dort mal.

---
Ce [lien](javascript:alert(1)) ne mène nulle part. Écrivez \`sommeil\` dans le clavardage.`,
);

/** Opens any address, and lists the messages that its page posts. */
function WebPage() {
  const [typed, setTyped] = useState(AppConfig.URLS.ABOUT[I18n.baseLocale]);
  const [uri, setUri] = useState(typed);
  const [messages, setMessages] = useState<string[]>([]);
  const receive = useCallback(({ data }: PageMessage) => setMessages((all) => [...all, JSON.stringify(data)]), []);
  return (
    <View testID="web page">
      <FormTextInput label="Address" value={typed} onChangeText={setTyped} autoCapitalize="none" />
      <Button title="Open the page" widthVariant="content" variant="secondary" onPress={() => setUri(typed)} />
      <ResponsiveWebView style={{ height: 320, marginVertical: 16 }}>
        <TessarinWebView key={uri} uri={uri} onEvent={receive} />
      </ResponsiveWebView>
      <Typography testID="messages">Messages: {messages.join(', ') || 'none'}</Typography>
    </View>
  );
}

export const WebContent = () => (
  <Section id="web" title="Web pages and texts from elsewhere">
    <Columns>
      <Column>
        <TessarinMarkdown markdown={markdown} />
        <TessarinAutolink text={linked} />
      </Column>
      <Column>
        <WebPage />
      </Column>
    </Columns>
  </Section>
);
