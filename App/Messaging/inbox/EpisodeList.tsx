import { shallowEqual } from 'react-redux';
import { ResponsiveFlatList } from '../../Components/layout/ResponsiveFlatList';
import { useAppSelector } from '../../Store/hooks';
import { selectHistory } from '../state/history';
import { EpisodeRow } from './EpisodeRow';
import { useMinute } from './useMinute';

/** A conversation can only be opened once both its episode and its channel are known. */
const selectListedEpisodes = (state: Parameters<typeof selectHistory>[0]) => {
  const { orderedEpisodes, episodes, channels } = selectHistory(state);
  return orderedEpisodes.filter((id) => episodes[id] && channels[id]);
};

/** The member's conversations, with the most recent activity first. */
export function EpisodeList() {
  const episodeIds = useAppSelector(selectListedEpisodes, shallowEqual);
  const minute = useMinute();
  return (
    <ResponsiveFlatList
      data={episodeIds}
      extraData={minute}
      keyExtractor={(id) => id}
      renderItem={({ item }) => <EpisodeRow episodeId={item} minute={minute} />}
      testID="EPISODE_LIST_VIEW"
    />
  );
}
