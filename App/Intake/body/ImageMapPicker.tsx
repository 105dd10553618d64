import { ImageMapSelector, type ZoomHandle } from '@tessarin/components';
import { text } from '@tessarin/shape';
import { useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PrimaryButton, SecondaryButton } from '../../Components/buttons/Buttons';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { I18n } from '../../I18n/I18n';
import { device } from '../../Platform/device';
import { Colors, Metrics } from '../../Themes';
import { ChoiceGroups } from './ChoiceGroups';
import { byId, denormalizeListMetadata, type ImageMapChoice, imageMapAnswer } from './imageMap';
import { PictureHelp } from './PictureHelp';
import { Tabs } from './Tabs';
import { ZoomHint } from './ZoomHint';

/** The question's fields, as the bot sends them. */
export type ImageMapPickerProps = {
  choices?: readonly ImageMapChoice[];
  image_source?: unknown;
  image_metadata?: unknown;
  list_metadata?: unknown;
  map_title?: unknown;
  map_icon?: unknown;
  list_title?: unknown;
  list_icon?: unknown;
  minimum_selection?: number;
  maximum_selection?: number;
  disabled?: boolean;
  sendAnswer: (choices: ImageMapChoice[], regions: unknown) => void;
  /** The picture is visible. */
  ready?: boolean;
  /** Also offers the choices as a list of names, if there is room for it. */
  includeListView?: boolean;
};

const isBrowser = device.platform === 'web';

/** In a low window the picture takes more of the height, or its regions would be too small to press. */
const pictureHeight = (window: number) => Math.max(0.45 * window, Math.min(0.7 * window, 280));

const NO_CHOICES: readonly ImageMapChoice[] = [];
const NONE: readonly string[] = [];

/** A picture in which the member selects regions, with the buttons that send them. */
export function ImageMapPicker({
  choices = NO_CHOICES,
  image_source,
  image_metadata,
  list_metadata,
  map_title,
  map_icon,
  list_title,
  list_icon,
  minimum_selection = 0,
  maximum_selection = 0,
  disabled = false,
  sendAnswer,
  ready = true,
  includeListView = false,
}: ImageMapPickerProps) {
  const [selected, setSelected] = useState(NONE);
  const [tab, setTab] = useState(0);
  const zoom = useRef<ZoomHandle>(null);
  const inCard = { height: pictureHeight(useWindowDimensions().height) };

  const known = useMemo(() => byId(choices), [choices]);
  const groups = useMemo(() => denormalizeListMetadata(list_metadata, known), [list_metadata, known]);
  const names = useMemo(() => Object.fromEntries([...known].map(([id, { display }]) => [id, display])), [known]);

  // Members can select too many, and a notice then explains why they can't send that.
  const isOverLimit = maximum_selection > 0 && selected.length > maximum_selection;
  const isNextDisabled = disabled || isOverLimit || selected.length < minimum_selection;
  const limit = { maxSelectionCount: maximum_selection };

  const toggle = (id: string) =>
    setSelected(selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id]);

  function reset() {
    setSelected(NONE);
    zoom.current?.reset();
  }

  const map = (
    <View style={isBrowser ? inCard : styles.map}>
      <ImageMapSelector
        zoom
        zoomRef={zoom}
        maximumZoomScale={device.platform === 'android' ? 2 : 8}
        imageScale={0.9}
        imageSource={image_source}
        imageRegions={image_metadata}
        selectedRegions={selected}
        names={names}
        lang={I18n.baseLocale}
        onChange={setSelected}
        style={styles.selector}
        innerContainerStyle={!isBrowser && styles.aboveFooter}
      />
      <View style={[styles.help, !isBrowser && isOverLimit && styles.belowNotice]}>
        <PictureHelp
          analyticsName="Image map more info"
          text={[
            maximum_selection > 0
              ? I18n.t('ImageMap.hint.descriptionSelectionLimit', limit)
              : I18n.t('ImageMap.hint.descriptionNoSelectionLimit'),
            I18n.t('ImageMap.hint.description'),
          ].join(' ')}
        />
      </View>
    </View>
  );
  const hasList = isBrowser && includeListView && groups !== undefined;

  return (
    <NoticeBarContainer
      float={!isBrowser}
      top={isBrowser}
      centerText
      localNotices={isOverLimit ? [{ title: I18n.t('ImageMap.notice.maxReached.title', limit) }] : []}
    >
      {hasList && (
        <Tabs
          analyticsName="ImageMap.TapBar"
          value={tab}
          onChange={setTab}
          tabs={[
            { title: text(map_title) ?? '', icon: text(map_icon) },
            { title: text(list_title) ?? '', icon: text(list_icon), testID: 'listTab' },
          ]}
        />
      )}
      {hasList && tab === 1 ? (
        <ScrollView style={inCard}>
          <ChoiceGroups groups={groups} selected={selected} onPress={toggle} />
        </ScrollView>
      ) : (
        map
      )}
      <View style={[styles.footer, !isBrowser && styles.overMap]}>
        <SecondaryButton
          title={I18n.t('IntakeComponent.reset')}
          analyticsName="IntakeComponent.reset"
          onPress={reset}
          style={styles.button}
        />
        <PrimaryButton
          title={I18n.t('IntakeComponent.next')}
          analyticsName="IntakeComponent.next"
          disabled={isNextDisabled}
          onPress={() => sendAnswer(...imageMapAnswer(selected, choices, image_metadata))}
          style={styles.button}
        />
      </View>
      <ZoomHint modal={false} ready={ready} />
    </NoticeBarContainer>
  );
}

const { baseMargin, bottomSpace, buttons } = Metrics;
const underFooter = bottomSpace || baseMargin;

const styles = StyleSheet.create({
  map: { flex: 1 },
  selector: { flexShrink: 1, backgroundColor: Colors.appBg },
  aboveFooter: { paddingBottom: underFooter + buttons.height },
  help: { position: 'absolute', top: 10, right: baseMargin / 4 },
  // On phones the notice lies over the picture, and may take two lines.
  belowNotice: { top: 64 },
  footer: { flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: baseMargin },
  overMap: { position: 'absolute', left: 0, right: 0, bottom: underFooter, paddingVertical: 0 },
  button: { width: '45%', marginHorizontal: 0, paddingHorizontal: baseMargin / 2 },
});
