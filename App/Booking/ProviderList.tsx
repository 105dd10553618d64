import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Typography } from '../Components/texts/Typography';
import type { ProviderListProps } from '../Messaging/posts/fromOtherFeatures';
import { useAppDispatch } from '../Store/hooks';
import { Metrics } from '../Themes';
import { ProviderButton } from './parts/ProviderButton';
import { providerBookingActions } from './state/providerBooking';

/** A few practitioners, each with a time, and a button for other options. */
export function ProviderList({ data, onPress, onPressMoreOptions }: ProviderListProps) {
  const dispatch = useAppDispatch();
  const offers = data.filter(({ type }) => type === 'appointment');
  const skipOption = data.find(({ type }) => type === 'skip');

  const ids = [...new Set(offers.flatMap(({ provider_id }) => Number(provider_id) || []))].join();
  useEffect(() => {
    dispatch(providerBookingActions.getProviders(ids ? ids.split(',').map(Number) : []));
  }, [dispatch, ids]);

  return (
    <View>
      {offers.map(
        (offer) =>
          offer.display &&
          Boolean(offer.provider_id) && (
            <ProviderButton
              key={offer.id ?? offer.display}
              title={offer.display}
              providerId={Number.parseInt(String(offer.provider_id), 10)}
              hideChevron
              onPress={() => onPress(offer)}
              style={styles.offer}
            />
          ),
      )}
      {skipOption && (
        <Typography
          variant="bodyNormalBold"
          align="right"
          role="link"
          onPress={() => onPressMoreOptions(skipOption)}
          style={styles.skipOption}
        >
          {skipOption.display}
        </Typography>
      )}
    </View>
  );
}

export default ProviderList;

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  offer: { marginTop: baseMargin / 2 },
  skipOption: { paddingVertical: baseMargin * 1.5, textDecorationLine: 'underline' },
});
