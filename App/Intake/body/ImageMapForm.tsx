import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { raised } from '../../Components/cards/raised';
import { IntakeBottomSheet } from '../../Components/windows/IntakeBottomSheet';
import { device } from '../../Platform/device';
import { Colors, Metrics } from '../../Themes';
import { ImageMapPicker, type ImageMapPickerProps } from './ImageMapPicker';

type ImageMapFormProps = Omit<ImageMapPickerProps, 'ready' | 'includeListView'> & {
  title?: string;
  style?: StyleProp<ViewStyle>;
};

/** Lets the member answer by pointing at a picture: in a sheet on phones, in a card on the page in browsers. */
export function IntakeImageMap({ title, style, ...question }: ImageMapFormProps) {
  const [ready, setReady] = useState(false);

  if (device.platform === 'web') {
    return (
      <View style={[styles.page, style]}>
        <View style={styles.card} testID="view-intake-image-map-web">
          <ImageMapPicker {...question} ready={false} includeListView />
        </View>
      </View>
    );
  }
  return (
    <IntakeBottomSheet
      title={title}
      style={style}
      disableContentPanHandlers
      onOpen={() => setReady(true)}
      ContentBodyComponent={<ImageMapPicker {...question} ready={ready} />}
      scrollContentStyle={styles.fill}
    />
  );
}

export default IntakeImageMap;

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  page: { paddingVertical: 2 * baseMargin, paddingHorizontal: baseMargin },
  card: {
    ...raised,
    borderRadius: 1.25 * baseMargin,
    backgroundColor: Colors.appBg,
    overflow: 'hidden',
  },
  fill: { flexGrow: 1 },
});
