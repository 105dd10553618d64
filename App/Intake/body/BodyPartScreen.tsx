import { BodyPartSelector, type ZoomHandle } from '@tessarin/components';
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton, SecondaryButton } from '../../Components/buttons/Buttons';
import { useReducedMotion } from '../../Components/motion/useReducedMotion';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { LoggerTypes } from '../../Core/state/logger';
import { I18n } from '../../I18n/I18n';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { device } from '../../Platform/device';
import { useAppDispatch } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { PictureHelp } from './PictureHelp';
import { ZoomHint } from './ZoomHint';

const NONE: readonly string[] = [];

/** A picture of a body, on which the member points to where it hurts. */
export function BodyPartScreen({ navigation, route }: ScreenProps<'bodyPart'>) {
  const { submit, resourceId, minSelectionCount = 1, maxSelectionCount = 5 } = route.params ?? {};
  const dispatch = useAppDispatch();
  const isStill = useReducedMotion();
  const zoom = useRef<ZoomHandle>(null);
  const [selectedValues, setSelectedValues] = useState(NONE);
  const isSubmitted = useRef(false);

  useLayoutEffect(() => {
    navigation.setOptions({
      headerRight: () => (
        <PictureHelp
          analyticsName="More info"
          title={I18n.t('BodyPart.hint.title')}
          text={I18n.t('ImageMap.hint.description', { maxSelectionCount })}
          onOpen={() => dispatch(LoggerTypes.log('BodyPartScreen. Tooltip opened.'))}
        />
      ),
    });
  }, [navigation, maxSelectionCount, dispatch]);

  function onReset() {
    setSelectedValues(NONE);
    zoom.current?.reset();
  }

  /** While the screen closes, it can still be pressed. A second press must not close the conversation, too. */
  function onSubmit() {
    if (isSubmitted.current) return;
    isSubmitted.current = true;
    submit?.(selectedValues);
    navigation.pop();
  }

  const maxReached = selectedValues.length >= maxSelectionCount;
  return (
    <NoticeBarContainer
      float
      centerText
      localNotices={maxReached ? [{ title: I18n.t('ImageMap.notice.maxReached.title', { maxSelectionCount }) }] : []}
    >
      <BodyPartSelector
        zoom
        zoomRef={zoom}
        maximumZoomScale={8}
        imageScale={0.9}
        innerContainerStyle={styles.picture}
        resourceId={resourceId}
        minSelectionCount={minSelectionCount}
        maxSelectionCount={maxSelectionCount}
        selectedValues={selectedValues}
        onChange={setSelectedValues}
        lang={I18n.baseLocale}
        animated={!isStill}
      />
      <View style={styles.footer}>
        <SecondaryButton
          title={I18n.t('BodyPart.actions.reset')}
          analyticsName="BodyPart.actions.reset"
          onPress={onReset}
          style={styles.button}
        />
        <PrimaryButton
          title={I18n.t('BodyPart.actions.submit')}
          analyticsName="Submit"
          disabled={selectedValues.length < minSelectionCount}
          onPress={onSubmit}
          style={styles.button}
        />
      </View>
      {device.platform !== 'web' && <ZoomHint />}
    </NoticeBarContainer>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  // Otherwise the notices would cover the head.
  picture: { paddingTop: 34 },
  footer: { flexDirection: 'row', justifyContent: 'space-evenly', paddingBottom: bottomSpace || baseMargin },
  button: { width: '45%', marginHorizontal: 0, paddingHorizontal: baseMargin / 2 },
});
