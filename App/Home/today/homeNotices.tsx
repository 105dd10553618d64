import { ActiveMinutesTypes } from '../../Activity/state/actions';
import { AlertModal } from '../../Components/windows/AlertModal';
import { AppConfig } from '../../Config/AppConfig';
import { _Analytics } from '../../Core/analytics';
import { StartupTypes, selectUserSettings } from '../../Core/state/app';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { selectHistory } from '../../Messaging/state/history';
import { navigate } from '../../Navigation/navigation';
import { findScreen } from '../../Navigation/screens';
import { clock } from '../../Platform/clock';
import { device } from '../../Platform/device';
import { errors } from '../../Platform/errors';
import { openExternal } from '../../Platform/links';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import type { RootState } from '../../Store/rootReducer';

const selectMemberId = (state: RootState) => selectPatientProfile(state).id;
const selectSettings = (state: RootState) => selectUserSettings(state, selectMemberId(state));
const selectEpisodeCount = (state: RootState) => selectHistory(state).orderedEpisodes.length;

const startOfToday = () => dayjs(clock.now()).startOf('day').valueOf();

export const isBusierThanUsual = (state: RootState): boolean =>
  Boolean(selectMemberId(state) && state.app.showBusierThanUsualModal) &&
  selectSettings(state)?.lastBusierThanUsualModal !== startOfToday();

/** Once dismissed, it comes back the next day if the service is still busy. */
export function BusierThanUsual() {
  const dispatch = useAppDispatch();
  const memberId = useAppSelector(selectMemberId);
  return (
    <AlertModal
      titleText={I18n.t('BusierThanUsualBanner.title')}
      subtitleText={I18n.t('BusierThanUsualBanner.subTitle')}
      handleDismissModal={() => dispatch(StartupTypes.setBusierThanUsualBannerHidden(memberId, startOfToday()))}
    />
  );
}

export const mayChangeEmail = (state: RootState): boolean =>
  Boolean(selectMemberId(state)) && !selectSettings(state)?.hideChangeEmailModal && Boolean(findScreen('changeEmail'));

export function ChangeEmail() {
  const dispatch = useAppDispatch();
  const memberId = useAppSelector(selectMemberId);
  const hide = () => dispatch(StartupTypes.setChangeEmailBannerHidden(memberId));
  return (
    <AlertModal
      titleText={I18n.t('ChangeEmailBanner.title')}
      subtitleText={I18n.t('ChangeEmailBanner.subTitle')}
      linkText={I18n.t('ChangeEmailBanner.linkText')}
      handleLinkAction={() => {
        navigate('changeEmail');
        hide();
      }}
      handleDismissModal={hide}
    />
  );
}

const EPISODES_BEFORE_RATING = 2;
const EPISODES_UNTIL_ASKED_AGAIN = 3;

/** In browsers the app doesn't come from a store, so there is nothing to rate. */
export const mayRate = (state: RootState): boolean => {
  const { hideRatingModal, episodeThreshold } = state.app;
  const hasBeenAsked = hideRatingModal !== undefined;
  return (
    device.platform !== 'web' &&
    Boolean(selectMemberId(state)) &&
    !hideRatingModal &&
    selectEpisodeCount(state) >= (hasBeenAsked ? episodeThreshold : EPISODES_BEFORE_RATING)
  );
};

async function openStore(): Promise<void> {
  const isIphone = device.platform === 'ios';
  const page = isIphone ? AppConfig.APP_STORE_URL : AppConfig.PLAY_STORE_URL;
  const ways = [
    { url: isIphone ? AppConfig.APP_STORE : AppConfig.PLAY_STORE, what: 'link to store' },
    { url: page[I18n.baseLocale], what: 'link to HTTPS store' },
  ];
  for (const { url, what } of ways) {
    try {
      return await openExternal(url);
    } catch (error) {
      const message = error instanceof Error ? error.message : String(error);
      errors.captureMessage(`HomeScreen. Error opening ${what}. message: ${message}, url: ${url}`);
    }
  }
}

export function AppRating() {
  const dispatch = useAppDispatch();
  const episodeCount = useAppSelector(selectEpisodeCount);
  const threshold = useAppSelector(({ app }) => app.episodeThreshold);
  return (
    <AlertModal
      titleText={I18n.t('RatingBanner.title')}
      subtitleText={I18n.t('RatingBanner.subTitle')}
      linkText={I18n.t('RatingBanner.linkText')}
      handleLinkAction={() => {
        dispatch(StartupTypes.setRatingThreshold(true, threshold));
        openStore();
      }}
      handleDismissModal={() =>
        dispatch(StartupTypes.setRatingThreshold(false, episodeCount + EPISODES_UNTIL_ASKED_AGAIN))
      }
    />
  );
}

export const isAppleHealthLost = (state: RootState): boolean =>
  Boolean(selectMemberId(state) && state.app.showAppleWatchDisconnectedModal);

export function AppleWatchDisconnected() {
  const dispatch = useAppDispatch();
  const hide = (button_value: string) => {
    dispatch(StartupTypes.setAppleWatchDisconnectedBannerVisible(false));
    _Analytics.trackEvent('button_click', { button_value });
  };
  return (
    <AlertModal
      icon="warning"
      iconColor="error"
      titleText={I18n.t('AppleWatchDisconnectedBanner.title')}
      subtitleText={I18n.t('AppleWatchDisconnectedBanner.subTitle')}
      linkText={I18n.t('AppleWatchDisconnectedBanner.linkText')}
      handleLinkAction={() => {
        dispatch(ActiveMinutesTypes.handleAppleHealthReconnection());
        hide('AppleWatchReconnection');
      }}
      handleDismissModal={() => hide('DismissAppleWatchDisconnected')}
    />
  );
}
