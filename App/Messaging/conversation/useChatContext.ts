import { useMemo, useState } from 'react';
import { useStore } from 'react-redux';
import { selectIsConnected } from '../../Core/state/appSession';
import { selectHasEligibleServices, selectIsCoverageKnown } from '../../Home/state/coverage';
import type { PickedFile } from '../../Services/chatRecords';
import type { EpisodeDetail } from '../../Services/coreDataApi';
import { getPatientMember } from '../../Session/memberNames';
import { selectLoginState } from '../../Session/state/login';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppSelector } from '../../Store/hooks';
import type { RootState } from '../../Store/rootReducer';
import { idsOf, postOf } from '../posts/classify';
import { selectChannel, selectHistory } from '../state/history';
import type { ChatContextValue, ChatPerson, SelectedAddressPayload } from './contexts';
import { createSending } from './createSending';

const NO_AUTHORS: readonly string[] = [];

/** The member first, then the practitioners who have written. */
function useUsers(authors: readonly string[] = NO_AUTHORS, episode: EpisodeDetail): readonly ChatPerson[] {
  const profile = useAppSelector(selectPatientProfile);
  const userId = useAppSelector((state) => selectLoginState(state).messagingUserId);
  const showPronouns = useAppSelector(({ features }) => features.pronounDisplay);
  const practitioners = useAppSelector((state) => selectHistory(state).practitioners);
  const { assigneeId, assigneeFirstName, assigneePicture } = episode;
  return useMemo(() => {
    const careTeam = authors.flatMap((id): ChatPerson[] => {
      const practitioner = Object.hasOwn(practitioners, id) ? practitioners[id] : undefined;
      if (practitioner) {
        return [{ ...practitioner, props: { picture: practitioner.avatar_url || practitioner.props?.picture } }];
      }
      // Europe has no list of practitioners. There, only the one who looks after the conversation is known.
      if (!assigneeId || !id.endsWith(String(assigneeId))) return [];
      return [{ id, nickname: assigneeFirstName ?? undefined, props: { picture: assigneePicture } }];
    });
    return [getPatientMember(profile, userId, showPronouns) as ChatPerson, ...careTeam];
  }, [authors, profile, userId, showPronouns, practitioners, assigneeId, assigneeFirstName, assigneePicture]);
}

/** The data that all parts of an open conversation share. It only changes when the conversation does. */
export function useChatContext(channelId: string): ChatContextValue {
  const store = useStore<RootState>();
  const conversation = useAppSelector((state) => selectChannel(state, channelId));
  const { episode, episodeMembers, typingEvent } = useAppSelector(selectHistory);
  const userId = useAppSelector((state) => selectLoginState(state).messagingUserId);
  const isConnected = useAppSelector(selectIsConnected);
  const { eligibleBrands } = useAppSelector(selectPatientProfile);
  // If the member service doesn't answer, members must still be able to write.
  const hasNoCoverage = useAppSelector((state) => !selectHasEligibleServices(state) && selectIsCoverageKnown(state));
  const [selectedAddress, setSelectedAddress] = useState<SelectedAddressPayload | null>(null);
  const [selectedFile, setSelectedFile] = useState<PickedFile | null>(null);
  // Pressing a banner shows another conversation on the same screen. What was chosen for this one must not go there.
  const [chosenFor, setChosenFor] = useState(channelId);
  if (chosenFor !== channelId) {
    setChosenFor(channelId);
    setSelectedAddress(null);
    setSelectedFile(null);
  }

  const { order: received, pendingOrder } = conversation ?? {};
  // biome-ignore lint/correctness/useExhaustiveDependencies: edited posts don't change the order
  const order = useMemo(() => (conversation ? idsOf(conversation) : []), [received, pendingOrder]);
  const users = useUsers(conversation?.allMembers, episode);
  const sending = useMemo(() => createSending(store, channelId), [store, channelId]);
  const isInactiveAndEpisodeInactive = hasNoCoverage && !conversation?.active;
  const hasEligibleBrands = Boolean(eligibleBrands?.length);

  return useMemo(() => {
    const postAt = (id: string | number) => (conversation ? (postOf(conversation, id) ?? []) : []);
    return {
      ...sending,
      channelId,
      conversation,
      order,
      get orderedPosts() {
        return order.flatMap(postAt);
      },
      lastPost: order.slice(0, 1).flatMap(postAt)[0],
      users,
      userId,
      episode,
      episodeMembers,
      typingEvent,
      isConnected,
      isInactiveAndEpisodeInactive,
      hasEligibleBrands,
      selectedAddress,
      setSelectedAddress,
      selectedFile,
      setSelectedFile,
    };
  }, [
    sending,
    channelId,
    conversation,
    order,
    users,
    userId,
    episode,
    episodeMembers,
    typingEvent,
    isConnected,
    isInactiveAndEpisodeInactive,
    hasEligibleBrands,
    selectedAddress,
    selectedFile,
  ]);
}
