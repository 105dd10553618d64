import { View } from 'react-native';
import { asToggle } from '../Components/buttons/asToggle';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { Colors, Metrics } from '../Themes';

type Props = { index?: number; selected?: boolean; onPress?: (index: number) => void };

const { size, borderRadius, margin } = Metrics.carouselDot;

export function CarouselDot({ index = 0, selected = false, onPress }: Props) {
  const backgroundColor = selected ? Colors.welcomeScreenSlideCurrentDot : Colors.welcomeScreenSlideInvertedDot;
  return (
    <TessarinTouchableOpacity
      analyticsName="Carousel dot selected"
      testID={`touchable-dot-${index}`}
      aria-label={`${index + 1}`}
      {...asToggle(selected)}
      hitSlop={margin}
      onPress={() => onPress?.(index)}
    >
      <View testID="carousel-dot" style={{ width: size, height: size, borderRadius, margin, backgroundColor }} />
    </TessarinTouchableOpacity>
  );
}
