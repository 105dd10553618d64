import { ImageMapSelector } from '@tessarin/components';
import { id, listOf, record, text } from '@tessarin/shape';
import { StyleSheet, View } from 'react-native';
import type { PostProps } from '../../Services/chatRecords';
import { Colors, Metrics } from '../../Themes';

const chosen = listOf(record({ id, display: text }));

/** Shows the question's picture with the regions that the member has chosen. */
export function ImageMapAnswer({ selected_choices, image_source, image_metadata }: PostProps) {
  const choices = chosen(selected_choices) ?? [];
  return (
    <View style={styles.picture}>
      <ImageMapSelector
        readOnly
        imageScale={0.9}
        imageSource={image_source}
        imageRegions={image_metadata}
        selectedRegions={choices.map((choice) => choice.id)}
        names={Object.fromEntries(choices.map((choice) => [choice.id, choice.display]))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: {
    height: 0.4 * Metrics.screenHeight,
    borderRadius: 10,
    backgroundColor: Colors.appBg,
    pointerEvents: 'none',
  },
});
