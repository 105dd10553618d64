import { listOf, number, record, tableOf } from '@tessarin/shape';
import { useEffect, useMemo, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { type PictureProps, RegionPicture } from '../region-picture/RegionPicture';
import { type Coords, placeOf, toggled } from '../region-picture/regions';

export type ImageMapSelectorProps = PictureProps & {
  /** The URL of the picture. */
  imageSource?: unknown;
  /** By id, each with its `coords`: left, top, right and bottom, as fractions of the picture's width and height. */
  imageRegions?: unknown;
  selectedRegions?: readonly string[];
  /** Names for screen readers, by id. */
  names?: Readonly<Record<string, string>>;
  /** Gets the complete new selection, which can be of any size. */
  onChange?: (selected: string[]) => void;
};

const coords = (value: unknown): Coords | undefined => {
  const [left, top, right, bottom, ...more] = listOf(number)(value) ?? [];
  const isWhole = left !== undefined && top !== undefined && right !== undefined && bottom !== undefined;
  return isWhole && more.length === 0 ? [left, top, right, bottom] : undefined;
};
const regionsOf = tableOf(record({ coords }));

const NONE: readonly string[] = [];
const NO_NAMES: Readonly<Record<string, string>> = {};

/** The picture's width divided by its height; undefined while it loads. */
function useShape(uri: string): number | 'unavailable' | undefined {
  const [shape, setShape] = useState<number | 'unavailable'>();
  useEffect(() => {
    let isCurrent = true;
    const learn = (learnt: number | 'unavailable') => isCurrent && setShape(learnt);
    Image.getSize(
      uri,
      (width, height) => learn(width / height || 'unavailable'),
      () => learn('unavailable'),
    );
    return () => {
      isCurrent = false;
    };
  }, [uri]);
  return shape;
}

/** A picture with regions to select. */
export function ImageMapSelector({
  imageSource,
  imageRegions,
  selectedRegions = NONE,
  names = NO_NAMES,
  maximumZoomScale = 2,
  onChange,
  ...props
}: ImageMapSelectorProps) {
  const uri = typeof imageSource === 'string' ? imageSource : '';
  const shape = useShape(uri);
  const regions = useMemo(
    () =>
      Object.entries(regionsOf(imageRegions) ?? {}).map(([code, region]) => ({
        code,
        coords: region.coords,
        group: code,
        name: (Object.hasOwn(names, code) && names[code]) || code,
      })),
    [imageRegions, names],
  );

  // The picture is laid out at its largest zoom and scaled down, so these sizes are multiplied.
  const outline = { borderWidth: 1.5 * maximumZoomScale, borderRadius: 6 * maximumZoomScale };
  const label = { fontSize: 11 * maximumZoomScale };

  return (
    <RegionPicture
      {...props}
      maximumZoomScale={maximumZoomScale}
      shape={typeof shape === 'number' ? shape : 1}
      regions={regions}
      selected={selectedRegions}
      onPress={([code]) => code !== undefined && onChange?.(toggled(selectedRegions, code))}
    >
      {typeof shape === 'number' && <Image source={{ uri }} resizeMode="stretch" style={styles.picture} />}
      {shape !== undefined &&
        regions.map(({ code, coords, name }) => (
          <View
            key={code}
            style={[placeOf(coords), styles.region, outline, selectedRegions.includes(code) && styles.selected]}
          >
            {/* If the picture can't be loaded, the names let members answer anyway. */}
            {shape === 'unavailable' && <Text style={[styles.label, label]}>{name}</Text>}
          </View>
        ))}
    </RegionPicture>
  );
}

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  region: { justifyContent: 'center', borderColor: '#10376780', backgroundColor: '#FFFFFF33' },
  selected: { borderColor: '#B3270B', backgroundColor: '#D6300F66' },
  label: { textAlign: 'center', color: '#103767' },
});
