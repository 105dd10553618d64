import { lazyScreen } from '../../Navigation/lazyScreen';
import { useAppSelector } from '../../Store/hooks';
import { selectHistory } from '../state/history';

const Banner = lazyScreen(() => import('./InAppMessageNotification'), { isQuiet: true });

/** Loads the banner only when there is a new message. */
export function NewMessageBanner() {
  const hasNewMessage = useAppSelector((state) => selectHistory(state).inAppNotificationPostId !== null);
  return hasNewMessage && <Banner />;
}
