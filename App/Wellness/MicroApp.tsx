import { isRecord } from '@tessarin/shape';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { lasting } from '../Components/web/lasting';
import { OwnPageFrame } from '../Components/web/OwnPageFrame';
import type { OwnPage } from '../Components/web/OwnPageFrame.types';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { selectChannel, selectHistory } from '../Messaging/state/history';
import { device } from '../Platform/device';
import { errors } from '../Platform/errors';
import { selectAccessToken } from '../Session/state/login';
import { selectPatientProfile, selectPatientProfileLocation } from '../Session/state/patient';
import { useAppSelector } from '../Store/hooks';
import { Colors, colorScheme, Metrics } from '../Themes';
import { microAppPage } from './microAppPage';
import { getMicroAppTitle, microAppOf } from './microApps';

type MicroAppProps = {
  appId: string;
  style?: StyleProp<ViewStyle>;
  close?: () => void;
  /** Data and functions for the micro-app. */
  [field: string]: unknown;
};

const COVER_MILLISECONDS = 400;

function useMemberFields() {
  const { id, preferred_language } = useAppSelector(selectPatientProfile);
  const province = useAppSelector(selectPatientProfileLocation);
  const accessToken = useAppSelector(selectAccessToken);
  const episodeId = useAppSelector((state) => selectHistory(state).currentChannelId);
  const episodeTitle = useAppSelector((state) => selectChannel(state, episodeId)?.header);
  return {
    userId: id,
    patientId: id,
    preferred_language,
    accessToken,
    adminAreaCode: province && `CA-${province}`,
    episodeTitle,
    episodeId,
  };
}

const ofPhones = () => ({
  enableScaleOverlay: false,
  renderNavBar: false,
  LDClientId: AppConfig.LD_CLIENT_ID,
  LDUserKey: AppConfig.LD_USER_KEY[device.platform],
});

const OF_BROWSERS = { enableScaleOverlay: false, messageFormat: 'mattermost' };

const themeForPages = () => ({
  colors: {
    primary: Colors.accent,
    secondary: Colors.text,
    accent: Colors.accent,
    border: Colors.grayBg,
    backgroundBanner: Colors.bannerBg,
    backgroundPrimary: Colors.appBg,
    backgroundSecondary: Colors.elementsBg,
    buttonPrimary: Colors.buttonPrimary,
    buttonPrimaryText: Colors.buttonPrimaryText,
    textPrimary: Colors.text,
    textPrimaryContrast: Colors.textInverted,
    textPrimaryChat: Colors.text,
    textSecondary: Colors.text,
    textSecondaryContrast: Colors.text,
    textSecondaryChat: Colors.textSecondary,
    shadow: Colors.shadow,
  },
  metrics: {
    textPrimary: 16,
    textSecondary: 16,
    textPrimaryChat: 16,
    textSecondaryChat: 12,
    baseMargin: Metrics.baseMargin,
    bottomSpace: Metrics.bottomSpace,
  },
  palette: {
    type: colorScheme,
    primary: { main: Colors.text },
    sliders: { from: Colors.sliderFrom, to: Colors.sliderTo },
  },
});

function parse(message: unknown): Record<string, unknown> {
  try {
    const parsed: unknown = JSON.parse(String(message));
    return isRecord(parsed) ? parsed : {};
  } catch (error) {
    errors.captureException(error);
    return {};
  }
}

function writeToConsole(type: string, args: unknown): void {
  const level = type.replace('console.', '');
  const known = ['debug', 'error', 'info', 'log', 'warn'] as const;
  console[known.find((one) => one === level) ?? 'log'](`[html.${type}]`, ...[args ?? []].flat());
}

/** Shows a small web application that is part of the app, and lets it call the functions in its props. */
export function MicroApp({ appId, style, ...owner }: MicroAppProps) {
  const page = useRef<OwnPage>(null);
  const member = useMemberFields();
  const { width = '100%', height = '100%' }: { width?: DimensionValue; height?: DimensionValue } =
    microAppOf(appId)?.metrics ?? {};

  const [isLoading, setIsLoading] = useState(true);
  const uncovering = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(uncovering.current), []);
  const setSoon = (next: boolean) => () => {
    clearTimeout(uncovering.current);
    uncovering.current = setTimeout(() => setIsLoading(next), COVER_MILLISECONDS);
  };

  // `JSON.stringify` leaves out functions.
  const known = { appId, ...owner, ...member };
  const props = device.platform === 'web' ? { ...known, ...OF_BROWSERS } : { ...ofPhones(), ...known };

  function post(message: object): void {
    if (!page.current?.post(JSON.stringify(message))) errors.captureMessage('webViewRef not defined');
  }

  function configure(): void {
    const environment = { host: device.platform, locale: member.preferred_language, env: AppConfig.MICROAPP_ENV };
    post({ type: 'config', theme: themeForPages(), props, environment });
  }

  /** Calls only functions that the owner has passed, never inherited ones or the app's own. */
  function callOwner(name: string, argument: unknown): void {
    const called = Object.hasOwn(owner, name) ? owner[name] : undefined;
    if (typeof called === 'function') called(argument);
    else console.log(`no function found for: ${name}`);
  }

  function receive(message: unknown): void {
    const { type, props: calls, args } = parse(message);
    if (type === 'ready') configure();
    else if (type === 'action') {
      for (const [name, argument] of Object.entries(isRecord(calls) ? calls : {})) callOwner(name, argument);
    } else if (type === 'close') owner.close?.();
    else if (typeof type === 'string' && type.startsWith('console.')) writeToConsole(type, args);
  }

  const update = JSON.stringify({ type: 'update', props });
  useEffect(() => {
    page.current?.post(update);
  }, [update]);

  const [html] = useState(microAppPage);
  return (
    <View style={[{ width, height }, style]} testID="microApp">
      <OwnPageFrame
        ref={lasting(page)}
        title={getMicroAppTitle(appId)}
        html={html}
        onMessage={receive}
        onLoadStart={setSoon(true)}
        onLoadEnd={setSoon(false)}
        isDebugged={AppConfig.ENABLE_DEBUG_MENU}
      />
      {isLoading && (
        <View style={styles.cover}>
          <ActivityIndicator color={Colors.text} accessibilityLabel={I18n.t('LoadingScreen.title')} />
        </View>
      )}
    </View>
  );
}

export default MicroApp;

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: 111,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.appBg,
  },
});
