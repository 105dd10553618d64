import { useRef } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useScreenView } from '../Components/layout/useScreenView';
import { useReducedMotion } from '../Components/motion/useReducedMotion';
import { Gradient } from '../Components/pictures/Gradient';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { device } from '../Platform/device';
import { LoopingClip } from '../Platform/LoopingClip';
import { Metrics } from '../Themes';
import { CarouselComponent } from './CarouselComponent';
import type { CarouselHandle } from './CarouselComponent.types';
import { CarouselDot } from './CarouselDot';
import type { WelcomeSlide } from './welcomeSlides';

const isBrowser = device.platform === 'web';

type PictureProps = { slide: WelcomeSlide; isStretched: boolean };

function PictureSlide({ slide, isStretched }: PictureProps) {
  const isSpaced = !AppConfig.WELCOMESCREEN?.SLIDE_IMAGE_STRETCH;
  return (
    <View testID="view-image-container-slide" style={[styles.slide, { backgroundColor: slide.color }]}>
      <Image
        testID="hero-image"
        source={slide.image}
        resizeMode={isStretched ? 'cover' : 'contain'}
        style={[styles.picture, isSpaced && styles.spaced]}
      />
      <View testID="text-container" style={styles.texts}>
        <Typography variant="h2" align="center">
          {slide.title}
        </Typography>
        <Typography align="center">{slide.text}</Typography>
      </View>
    </View>
  );
}

function VideoSlide({ slide }: { slide: WelcomeSlide }) {
  const isMotionReduced = useReducedMotion();
  return (
    <View testID="view-video-container-slide" style={[styles.slide, { backgroundColor: slide.color }]}>
      {slide.video && slide.image && (
        <LoopingClip clip={slide.video} poster={slide.image} isPlaying={!isMotionReduced} />
      )}
      <Gradient direction="to bottom" from={`${slide.color}00`} to={slide.color} style={styles.fade} />
    </View>
  );
}

type HeroProps = {
  slides: WelcomeSlide[];
  slideIndex: number;
  onSlide: (index: number) => void;
  width: number;
  height: number;
  isStretched: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The pictures at the top of the welcome screen. */
export function WelcomeHero({ slides, slideIndex, onSlide, width, height, isStretched, style }: HeroProps) {
  const { isBigScreen } = useScreenView();
  const carousel = useRef<CarouselHandle>(null);
  const hasSeveral = slides.length > 1;

  function onProgressChange(_: number, absoluteProgress: number) {
    const index = carousel.current?.getCurrentIndex() ?? 0;
    if (absoluteProgress > 0.5 || index === 0) onSlide(index);
  }

  function onDotPress(index: number) {
    if (index === slideIndex) return;
    carousel.current?.scrollTo({ index });
    onSlide(index);
  }

  return (
    <View testID="view-hero" style={style}>
      <View testID="hero" style={{ width, height }}>
        <CarouselComponent
          ref={carousel}
          data={slides}
          width={width}
          height={height}
          enabled={hasSeveral}
          loop={isBrowser}
          autoPlay={isBrowser && hasSeveral}
          onProgressChange={onProgressChange}
          renderItem={(slide) =>
            slide.isVideoSlide ? <VideoSlide slide={slide} /> : <PictureSlide slide={slide} isStretched={isStretched} />
          }
        />
      </View>
      {hasSeveral && (
        <View testID="view-dots-container" style={[styles.dots, { bottom: isBigScreen ? '5%' : '30%' }]}>
          {slides.map((_, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: slides have no id and never move
            <CarouselDot key={index} index={index} selected={index === slideIndex} onPress={onDotPress} />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  slide: { width: '100%', height: '100%', overflow: 'hidden' },
  picture: { flex: 1, width: '100%' },
  spaced: { margin: Metrics.baseMargin, width: 'auto' },
  texts: { height: '34%', paddingTop: 40, paddingHorizontal: Metrics.baseMargin, gap: Metrics.baseMargin / 2 },
  fade: { position: 'absolute', bottom: 0, width: '100%', height: 200 },
  dots: { position: 'absolute', width: '100%', flexDirection: 'row', justifyContent: 'center' },
});
