import { oneOf, record, text } from '@tessarin/shape';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { Spinner } from '../../Components/motion/Spinner';
import { TessarinWebView } from '../../Components/web/TessarinWebView';
import type { PageMessage } from '../../Components/web/WebFrame.types';
import { AppConfig } from '../../Config/AppConfig';
import { pageOrigin } from '../../Core/pageOrigin';
import { I18n } from '../../I18n/I18n';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { device } from '../../Platform/device';
import { selectAccessToken } from '../../Session/state/login';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppDispatch } from '../../Store/hooks';
import type { RootState } from '../../Store/rootReducer';
import { Colors, colorScheme } from '../../Themes';
import { lastPage } from './lastPage';

type Visitor = { isGuided: boolean; accessToken?: string | null; page?: string };

/** The programme's address, which signs the member in. It contains their token, so never report or log it. */
export function programmeAddress({ isGuided, accessToken, page }: Visitor): string {
  const homes: Readonly<Record<string, string | undefined>> = AppConfig.MICROAPPS_CONFIG.icbt.url;
  const home = Object.hasOwn(homes, I18n.locale) ? homes[I18n.locale] : homes.en;
  return [
    `${home}?lang=${I18n.baseLocale}&theme=${AppConfig.BRAND_ID}-${colorScheme}`,
    isGuided && '&features=guided',
    page && `&redirect_uri=${page}`,
    `#access_token=${accessToken}`,
  ]
    .filter(Boolean)
    .join('');
}

const programmeMessage = record({ type: oneOf('url_changed', 'coach_button_clicked') }, { url: text });

/** Messages are texts on phones, and objects in browsers. */
function read({ data }: PageMessage) {
  try {
    return programmeMessage(typeof data === 'string' ? JSON.parse(data) : data);
  } catch {
    return undefined;
  }
}

/** The guided programme: courses that members follow alone or with a coach. */
export function IcbtPortalScreen() {
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  const [uri, setUri] = useState<string>();

  // Runs only once, because a new token would otherwise load the page again from the beginning.
  useEffect(() => {
    let isOpen = true;
    lastPage.read().then((page) => {
      const state = store.getState();
      const isGuided = Object.hasOwn(selectPatientProfile(state).eligibleServices ?? {}, 'icbt_guided');
      if (isOpen) setUri(programmeAddress({ isGuided, accessToken: selectAccessToken(state), page }));
    });
    return () => {
      isOpen = false;
    };
  }, [store]);

  function receive(message: PageMessage) {
    const isSignedIn = Boolean(selectAccessToken(store.getState()));
    if (!isSignedIn || message.origin !== pageOrigin(AppConfig.KIVARA_APP_URL)) return;
    const event = read(message);
    if (event?.type === 'coach_button_clicked') {
      dispatch(PatientHistoryTypes.getOrCreateIcbtEpisodeRequest('icbtCoach'));
    }
    // A browser may be shared with other people, so only phones remember the page.
    if (event?.type === 'url_changed' && event.url && device.platform !== 'web') lastPage.keep(event.url);
  }

  if (uri) return <TessarinWebView uri={uri} onEvent={receive} />;
  return (
    <View style={styles.loading}>
      <Spinner />
    </View>
  );
}

export default IcbtPortalScreen;

const styles = StyleSheet.create({
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.appBg },
});
