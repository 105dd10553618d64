export { BodyPartSelector, type BodyPartSelectorProps } from './body-part/BodyPartSelector';
export { ImageMapSelector, type ImageMapSelectorProps } from './image-map/ImageMapSelector';
export type { ZoomHandle } from './pan-and-zoom/PanAndZoom.types';
