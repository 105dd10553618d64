import { lazyScreen } from '../../Navigation/lazyScreen';
import { useAppSelector } from '../../Store/hooks';
import { selectHistory } from '../state/history';

const Banner = lazyScreen(() => import('./InAppMessageNotification'), { isQuiet: true });

/** Whoever gets no message needs no banner. */
export function NewMessageBanner() {
  const hasNewMessage = useAppSelector((state) => selectHistory(state).inAppNotificationPostId !== null);
  return hasNewMessage && <Banner />;
}
