import { useLayoutEffect } from 'react';
import type { ActiveMinutesChallenge } from '../../Activity/state/records';
import { ButtonMoreAction } from '../../Components/buttons/ButtonMoreAction';
import { I18n } from '../../I18n/I18n';
import type { ScreenNavigation } from '../../Navigation/screenOptions';
import { device } from '../../Platform/device';
import { useShareDeepLinkFromConfig } from '../../Wellness/share';

type Menu = {
  navigation: ScreenNavigation;
  id: string;
  status?: ActiveMinutesChallenge['status'];
  analyticsName: string;
  onSetupTrackerPress: () => void;
  joined: boolean;
  setLeavingChallengeModalIsVisible: (isVisible: boolean) => void;
};

/** The menu in the header of a challenge. Completed challenges have none. */
export function useChallengeKebabMenu({
  navigation,
  id,
  status,
  analyticsName,
  onSetupTrackerPress,
  joined,
  setLeavingChallengeModalIsVisible,
}: Menu): void {
  const link = { services: 'wellness_challenges', id };
  const { share } = useShareDeepLinkFromConfig('WC_CHALLENGE_SCREEN_DEEP_LINK_URL', link, { analyticsName });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the two functions do the same at each drawing
  useLayoutEffect(() => {
    const actions = [
      { value: I18n.t('WellnessCenter.trackers.settings'), handler: onSetupTrackerPress },
      { value: I18n.t('WellnessCenter.challenges.invite'), handler: share, enable: device.platform !== 'web' },
      {
        value: I18n.t('WellnessCenter.challenges.leave'),
        handler: () => setLeavingChallengeModalIsVisible(true),
        enable: joined,
        destructive: true,
      },
      { value: I18n.t('WellnessCenter.challenges.cancel'), cancellable: true },
    ];
    navigation.setOptions({
      headerRight: () => status !== 'completed' && <ButtonMoreAction analyticsName={analyticsName} actions={actions} />,
    });
    return () => navigation.setOptions({ headerRight: undefined });
  }, [navigation, status, joined, share, analyticsName]);
}
