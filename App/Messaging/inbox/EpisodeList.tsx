import { shallowEqual } from 'react-redux';
import { ResponsiveFlatList } from '../../Components/layout/ResponsiveFlatList';
import { useAppSelector } from '../../Store/hooks';
import { selectHistory } from '../state/history';
import { EpisodeRow } from './EpisodeRow';
import { useMinute } from './useMinute';

/** An episode without its channel, or the other way round, has nothing to open yet. */
const selectListedEpisodes = (state: Parameters<typeof selectHistory>[0]) => {
  const { orderedEpisodes, episodes, channels } = selectHistory(state);
  return orderedEpisodes.filter((id) => episodes[id] && channels[id]);
};

/** The member's conversations, the last one in which something happened first. */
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
