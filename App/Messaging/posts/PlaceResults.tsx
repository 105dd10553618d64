import { StyleSheet } from 'react-native';
import { List } from '../../Components/cards/List';
import { ListItem } from '../../Components/cards/ListItem';
import { Spinner } from '../../Components/motion/Spinner';
import { LiveView } from '../../Components/texts/LiveView';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import type { PlacePrediction } from '../../Platform/places.types';
import { Metrics } from '../../Themes';
import type { SearchState } from '../search';

type PlaceResultsProps = {
  /** The text as the member types it. */
  text: string;
  search: SearchState<PlacePrediction>;
  selected?: string;
  onPress: (placeID: string) => void;
};

/** The results of a search for places, or the reason why there are none. */
export function PlaceResults({ text, search: { running, results, error }, selected, onPress }: PlaceResultsProps) {
  const isLoading = running && results.length === 0;
  const isEmpty = !running && text !== '' && results.length === 0;

  const hasList = !isLoading && !isEmpty && !error;
  const names = results.map(({ primaryText }) => primaryText).join(', ');
  const noResults = I18n.t('AddressSearchCard.noResults', { query: text });
  const failure = I18n.t('AddressSearchCard.error');

  return (
    <>
      <LiveView style={!hasList && styles.message} spoken={error ? failure : isEmpty ? noResults : names}>
        {isEmpty && <Typography variant="bodyLarge">{noResults}</Typography>}
        {!!error && <Typography variant="bodyLarge">{failure}</Typography>}
        {isLoading && <Spinner />}
      </LiveView>
      {hasList && (
        <List>
          {results.map(({ placeID, primaryText, secondaryText }, index) => (
            <ListItem
              key={placeID}
              title={primaryText}
              subtitle={secondaryText}
              selected={placeID === selected}
              iconName="check"
              hideIconComponent={placeID !== selected}
              onPress={() => onPress(placeID)}
              testID={`address-search-card-list-item-${index}`}
            />
          ))}
          {/* The terms of the place service require its name next to its results. */}
          {results.length > 0 && (
            <Typography variant="caption" color="dim" align="right" style={styles.source}>
              Google Maps
            </Typography>
          )}
        </List>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  message: { padding: Metrics.baseMargin, gap: Metrics.baseMargin / 2 },
  source: { padding: Metrics.baseMargin / 2 },
});
