import { useIsFocused } from '@react-navigation/native';
import { entryOf } from '@tessarin/shape';
import { useEffect, useState } from 'react';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import type { ScreenNavigation } from '../../Navigation/screenOptions';
import { device } from '../../Platform/device';
import { NotificationTypes } from '../../Session/state/notifications';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { getEpisodeTitle } from '../inbox/formatting';
import { PatientHistoryTypes } from '../state/actions';
import { selectHistory } from '../state/history';
import { useIsCurrent } from '../useViewedMarks';
import type { ChatContextValue } from './contexts';
import { EpisodeAssignee } from './EpisodeAssignee';

const POLL_MILLISECONDS = 5000;
const PATIENCE_MILLISECONDS = 2000;
const { fetchOneEpisodeRequest, fetchEpisodeMembersRequest } = PatientHistoryTypes;

function usePoll(isOn: boolean, channelId: string, request: (channelId: string) => { type: string }) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!isOn || !channelId) return;
    const timer = setInterval(() => dispatch(request(channelId)), POLL_MILLISECONDS);
    return () => clearInterval(timer);
  }, [isOn, channelId, request, dispatch]);
}

/** Loads who looks after the conversation, how many members wait ahead, and who has read what. */
export function useEpisodeDetail(channelId: string) {
  const dispatch = useAppDispatch();
  const features = useAppSelector((state) => state.features);
  const isFocused = useIsFocused();
  const isCurrent = useIsCurrent();

  // On returning, these data may be about another conversation that was opened on top of this one.
  useEffect(() => {
    if (!channelId || !isFocused) return;
    dispatch(fetchOneEpisodeRequest(channelId));
    dispatch(fetchEpisodeMembersRequest(channelId));
  }, [channelId, isFocused, dispatch]);

  // Clear the data, so that the next conversation doesn't start with them.
  useEffect(() => {
    if (!channelId) return;
    return () => {
      dispatch(PatientHistoryTypes.refreshAppointmentsRequest());
      if (!isCurrent(channelId)) return;
      dispatch(PatientHistoryTypes.fetchOneEpisodeSuccess({}));
      dispatch(PatientHistoryTypes.fetchEpisodeMembersSuccess([]));
    };
  }, [channelId, isCurrent, dispatch]);

  usePoll(isFocused && features.showEstimationComponent, channelId, fetchOneEpisodeRequest);
  usePoll(isFocused && features.readReceipts, channelId, fetchEpisodeMembersRequest);
}

/** Asks members who wait for an answer to allow notifications. */
export function useNotificationQuestion(isOpen: boolean) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (isOpen && device.platform !== 'web') dispatch(NotificationTypes.triggerNotificationPermissionModal());
  }, [isOpen, dispatch]);
}

export function useEpisodeReports({ channelId, episode }: ChatContextValue) {
  useEffect(() => {
    _Analytics.attachEntity('episode', { id: channelId || undefined });
    return () => _Analytics.detachEntity('episode');
  }, [channelId]);

  const { state } = episode;
  useEffect(() => {
    if (state) _Sprig.track('SCREEN_VIEW_CHAT');
  }, [state]);
}

/** Shows the header once the conversation is open. After a while it appears anyway, because it has the back button. */
export function useChatHeader({ channelId, episode }: ChatContextValue, isOpen: boolean, navigation: ScreenNavigation) {
  const summary = useAppSelector((state) => entryOf(selectHistory(state).episodes, channelId));
  const title = getEpisodeTitle(summary ?? { id: channelId, channelId, createdAt: 0 });
  const { assigneeId, assigneePicture, assigneeFirstName } = episode;
  const [isLate, setIsLate] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), PATIENCE_MILLISECONDS);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    navigation.setOptions({
      hideBackButton: false,
      headerShown: isOpen || isLate,
      title,
      subHeader: assigneeId ? (
        <EpisodeAssignee assigneePicture={assigneePicture} assigneeFirstName={assigneeFirstName} />
      ) : null,
    });
  }, [navigation, isOpen, isLate, title, assigneeId, assigneePicture, assigneeFirstName]);
}
