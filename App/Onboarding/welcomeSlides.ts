import type { ImageSourcePropType } from 'react-native';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import type { Clip } from '../Platform/LoopingClip.types';
import { Colors, Images } from '../Themes';
import { WelcomeVideos } from '../Videos/welcomeVideos';

export type WelcomeSlide = {
  isVideoSlide: boolean;
  color: string;
  image?: ImageSourcePropType;
  video?: Clip;
  title?: string;
  text?: string;
};

const FOUR_PICTURES: readonly { type?: string }[] = [{}, {}, {}, {}];

const lookUp = <Value>(table: object, name: string) => (table as Record<string, Value | undefined>)[name];
const translate = (key: string) => (I18n.exists(key) ? I18n.t(key) : undefined);

/**
 * The slides that the configuration chooses for the welcome screen. It sets only their types; the rest depends on
 * position.
 */
export function getSlides(): WelcomeSlide[] {
  const slides = AppConfig.WELCOMESCREEN?.SLIDER_INDICES ?? FOUR_PICTURES;
  return slides.map(({ type }, position) => ({
    isVideoSlide: type === AppConfig.ASSET_TYPES.video,
    color: lookUp<string>(Colors, `welcomeScreenBackgroundSlide${position}`) ?? Colors.appBg,
    image: lookUp(Images, `welcomeSlide${position}`),
    video: WelcomeVideos[`welcomeSlide${position}`],
    title: translate(`WelcomeScreen.slide${position}Header`),
    text: translate(`WelcomeScreen.slide${position}Text`),
  }));
}
