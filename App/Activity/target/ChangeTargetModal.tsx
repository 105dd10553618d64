import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Slider } from '../../Components/forms/Slider';
import { Icon } from '../../Components/pictures/Icon';
import { TessarinMarkdown, TessarinMarkdownStyles } from '../../Components/texts/TessarinMarkdown';
import { Typography } from '../../Components/texts/Typography';
import { BottomSheetModal } from '../../Components/windows/BottomSheetModal';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';

const LOWEST = 150;
const HIGHEST = 900;
const STEP = 10;
const PAUSE_MILLISECONDS = 500;

type Props = {
  isVisible: boolean;
  currentTarget?: number;
  /** The last change could not be saved. */
  hasFailed: boolean;
  onClose: () => void;
  onSubmit: (target: number) => void;
};

/**
 * Chooses a weekly target. It is sent half a second after the member releases the slider, even if the sheet is closed
 * by then.
 */
export function ChangeTargetModal({ isVisible, currentTarget = LOWEST, hasFailed, onClose, onSubmit }: Props) {
  const [value, showValue] = useState(currentTarget);
  const held = useRef(value);
  const setValue = (next: number) => {
    held.current = next;
    showValue(next);
  };
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);

  const showCurrentTarget = useEffectEvent(() => setValue(currentTarget));
  // Only when the sheet opens: later choices of the member stay, even when the service answers an earlier one.
  useEffect(() => {
    if (!isVisible) return;
    showCurrentTarget();
    _Analytics.trackScreen('Change target');
  }, [isVisible]);
  useEffect(() => {
    if (hasFailed) showCurrentTarget();
  }, [hasFailed]);

  const move = (next: number) => {
    clearTimeout(waiting.current);
    setValue(next);
  };
  const letGo = () => {
    clearTimeout(waiting.current);
    waiting.current = setTimeout(() => onSubmit(held.current), PAUSE_MILLISECONDS);
  };

  const inHours = I18n.t('ActiveMinutes.changeTarget.valueFormat', {
    hours: Math.floor(value / 60),
    minutes: value % 60,
  });
  return (
    <BottomSheetModal
      isVisible={isVisible}
      onClose={onClose}
      title={I18n.t('ActiveMinutes.changeTarget.title')}
      testID="ChangeTargetModal"
    >
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.value}>
          <Typography variant="h1">{value}</Typography>
          <Typography>{I18n.t('ActiveMinutes.changeTarget.valueLabel')}</Typography>
          <Typography variant="subheaderBold">{inHours}</Typography>
        </View>
        <View testID="targetSliderContainer">
          <Slider
            value={value}
            min={LOWEST}
            max={HIGHEST}
            step={STEP}
            onChange={move}
            onChangeFinish={letGo}
            label={I18n.t('ActiveMinutes.changeTarget.valueLabel')}
            valueText={inHours}
          />
          <View style={styles.ends}>
            {[LOWEST, HIGHEST].map((end) => (
              <Typography key={end} variant="bodySmall">
                {I18n.t('ActiveMinutes.changeTarget.sliderValues', { value: end })}
              </Typography>
            ))}
          </View>
        </View>
        <View style={styles.banner}>
          <Icon variant="material" src="check-circle-outline" size={Metrics.icons.small} color="text" />
          <View style={styles.bannerText}>
            <TessarinMarkdown
              markdown={I18n.t('ActiveMinutes.changeTarget.bannerMarkdown')}
              styles={{ p: { ...TessarinMarkdownStyles.body, marginBottom: 0 } }}
            />
          </View>
        </View>
      </ScrollView>
    </BottomSheetModal>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  content: { gap: baseMargin * 1.5, padding: baseMargin * 1.5, paddingBottom: baseMargin * 2 + bottomSpace },
  value: { alignItems: 'center', gap: 4 },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
  banner: {
    flexDirection: 'row',
    gap: baseMargin / 2,
    padding: baseMargin,
    borderRadius: baseMargin,
    backgroundColor: Colors.bannerBg,
  },
  bannerText: { flexShrink: 1 },
});
