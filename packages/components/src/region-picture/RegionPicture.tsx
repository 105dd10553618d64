import { type ReactNode, type Ref, useState } from 'react';
import { Dimensions, StyleSheet, View, type ViewProps } from 'react-native';
import { PanAndZoom } from '../pan-and-zoom/PanAndZoom';
import type { PanAndZoomProps, Size, ZoomHandle } from '../pan-and-zoom/PanAndZoom.types';
import { RegionStops } from './RegionStops';
import { codesAt, fitInto, type Region } from './regions';

/** How to show a picture with regions. Other props are passed to the view around it. */
export type PictureProps = Omit<ViewProps, 'children'> & {
  /** Shows the selection but doesn't let members change it. */
  readOnly?: boolean;
  zoom?: boolean;
  minimumZoomScale?: number;
  maximumZoomScale?: number;
  /** The picture's first size, as a fraction of the available space. */
  imageScale?: number;
  zoomRef?: Ref<ZoomHandle>;
  innerContainerStyle?: PanAndZoomProps['style'];
  /** "en" or "fr". */
  lang?: string;
};

type RegionPictureProps = PictureProps & {
  /** The picture's width divided by its height. */
  shape: number;
  regions: readonly Region[];
  selected: readonly string[];
  /** Gets the codes under a tap, or the one that was selected by keyboard or screen reader. */
  onPress: (codes: readonly string[]) => void;
  children: ReactNode;
};

const namesOf = (regions: readonly Region[], selected: readonly string[]) =>
  selected.flatMap((code) => regions.find((region) => region.code === code)?.name ?? []).join('; ');

/** A picture with regions that can be selected by tapping, by keyboard or with a screen reader. */
export function RegionPicture({
  readOnly = false,
  zoom = false,
  minimumZoomScale = 1,
  maximumZoomScale = 2,
  imageScale = 1,
  zoomRef,
  innerContainerStyle,
  lang,
  shape,
  regions,
  selected,
  onPress,
  children,
  style,
  ...props
}: RegionPictureProps) {
  const [room, setRoom] = useState<Size>();
  const window = Dimensions.get('window');
  const largest = imageScale * maximumZoomScale;
  const content = room && fitInto({ width: room.width * largest, height: room.height * largest }, shape);

  return (
    <View
      {...(readOnly && { accessible: true, role: 'img', 'aria-label': namesOf(regions, selected) })}
      {...props}
      style={[styles.container, style]}
      onLayout={({ nativeEvent: { layout } }) => setRoom({ width: layout.width, height: layout.height })}
    >
      {content && (
        <PanAndZoom
          crop={{ width: room.width || window.width, height: room.height || window.height }}
          content={content}
          minimumZoomScale={minimumZoomScale}
          maximumZoomScale={maximumZoomScale}
          zoom={zoom}
          onTap={
            readOnly
              ? undefined
              : ({ x, y }) => onPress(codesAt(regions, { x: x / content.width, y: y / content.height }))
          }
          zoomRef={zoomRef}
          style={innerContainerStyle}
        >
          {children}
          {!readOnly && (
            <RegionStops
              regions={regions}
              selected={selected}
              onPress={(code) => onPress([code])}
              lang={lang}
              enlarged={maximumZoomScale}
            />
          )}
        </PanAndZoom>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ container: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
