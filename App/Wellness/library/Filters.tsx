import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { PrimaryButton, TertiaryButton } from '../../Components/buttons/Buttons';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { raised } from '../../Components/cards/raised';
import { ArrowGroup } from '../../Components/forms/ArrowGroup';
import { SliderComponent } from '../../Components/forms/SliderComponent';
import { Frame, FrameContent } from '../../Components/layout/Frame';
import { responsive } from '../../Components/layout/responsiveStyles';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { ModalWindow } from '../../Components/windows/ModalWindow';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import { ApplicationStyles, Colors, Metrics } from '../../Themes';
import { countModifiedFilters, type LibraryFilters, MINUTES, type Range } from './filters';
import type { Choosing } from './useChoice';

const text = I18n.group('WellnessCenter.library.filters');

/** The checkboxes, with the keys of their texts. */
const CHECK_LISTS = {
  content: { video: 'videos', content: 'articles', audio: 'audio' },
  difficulty: { Beginner: 'beginner', Intermediate: 'intermediate', Advanced: 'advanced' },
  language: { en: 'en', fr: 'fr' },
};
type Group = keyof typeof CHECK_LISTS;

const trackChoice = (group: Group | 'length', value: string) =>
  _Analytics.trackEvent('button_click', {
    button_value: value,
    trigger: 'Wellness Center Filter',
    group: text(`${group}.title`),
  });

type Props = {
  visible: boolean;
  onClose: () => void;
  languageFilters: Choosing<string | undefined>;
  libraryFilters: Choosing<LibraryFilters>;
  /** How many items match the filters that are being chosen. */
  itemsCount: number;
  /** The feed is being loaded in another language. */
  fetching: boolean;
};

/** The library's filters. The language has a separate page, because the feed has to be loaded again for it. */
export function Filters({ visible, onClose, languageFilters, libraryFilters, itemsCount, fetching }: Props) {
  const [isLanguagePage, setIsLanguagePage] = useState(false);
  const filters = isLanguagePage ? languageFilters : libraryFilters;
  const finish = (change: () => void) => () => {
    change();
    if (isLanguagePage) setIsLanguagePage(false);
    else onClose();
  };
  const appliedCount = countModifiedFilters(libraryFilters.applied);
  return (
    <ModalWindow
      visible={visible}
      label={text('title')}
      animationType="slide"
      onRequestClose={onClose}
      testID="filtersModal"
    >
      <Frame style={styles.window}>
        <View style={[responsive.capped, styles.top]}>
          <TopButton title={text('cancel')} onPress={finish(filters.discard)} testID="cancel" />
          {!isLanguagePage && (
            <TopButton
              title={appliedCount > 0 ? `${text('clear')} (${appliedCount})` : text('clear')}
              onPress={finish(libraryFilters.clear)}
              testID="clearFilters"
            />
          )}
        </View>
        <FrameContent style={styles.content}>
          <ScrollView contentContainerStyle={responsive.capped}>
            {isLanguagePage ? <Languages {...languageFilters} /> : <LibraryGroups {...libraryFilters} />}
          </ScrollView>
        </FrameContent>
        <View style={[responsive.capped, styles.footer]}>
          {isLanguagePage ? (
            <PrimaryButton
              title={text('save')}
              onPress={finish(languageFilters.apply)}
              showActivityIndicator={fetching}
              disabled={fetching || !languageFilters.tried}
              style={styles.button}
              testID="saveLanguage"
            />
          ) : (
            <>
              <PrimaryButton
                title={showTitle(libraryFilters.tried, itemsCount)}
                onPress={finish(libraryFilters.apply)}
                disabled={itemsCount === 0 && countModifiedFilters(libraryFilters.tried) > 0}
                style={styles.button}
                testID="applyFilters"
              />
              <TertiaryButton
                title={text('langSettings')}
                onPress={() => setIsLanguagePage(true)}
                style={styles.button}
                testID="languageSettings"
              />
            </>
          )}
        </View>
      </Frame>
    </ModalWindow>
  );
}

export default Filters;

function showTitle(tried: LibraryFilters, count: number): string {
  if (countModifiedFilters(tried) === 0) return text('showAll');
  if (count === 0) return text('noItems');
  return count === 1 ? text('showItem') : text('showItems', { count });
}

function Languages({ tried, choose }: Props['languageFilters']) {
  const press = (language: string) => choose(language === tried ? undefined : language);
  return <CheckList group="language" checked={tried ? [tried] : []} onPress={press} isSingle />;
}

function LibraryGroups({ tried, choose }: Props['libraryFilters']) {
  const toggle = (group: 'content' | 'difficulty') => (key: string) => {
    const checked = tried[group];
    choose({ ...tried, [group]: checked.includes(key) ? checked.filter((one) => one !== key) : [...checked, key] });
  };
  return (
    <>
      <CheckList group="content" checked={tried.content} onPress={toggle('content')} />
      <CheckList group="difficulty" checked={tried.difficulty} onPress={toggle('difficulty')} />
      <Length length={tried.length} onChange={(length) => choose({ ...tried, length })} />
    </>
  );
}

const Block = ({ group, children }: { group: string; children: ReactNode }) => (
  <View style={styles.group}>
    <Typography variant="subheader" role="heading" aria-level={2} style={styles.groupTitle}>
      {text(`${group}.title`)}
    </Typography>
    {children}
  </View>
);

type CheckListProps = {
  group: Group;
  checked: readonly string[];
  onPress: (key: string) => void;
  /** Only one option can be checked. */
  isSingle?: boolean;
};

const CheckList = ({ group, checked, onPress, isSingle }: CheckListProps) => (
  <Block group={group}>
    <ArrowGroup {...(isSingle && { role: 'radiogroup', 'aria-label': text(`${group}.title`) })}>
      {Object.entries(CHECK_LISTS[group]).map(([key, name]) => {
        const isChecked = checked.includes(key);
        return (
          <TouchableOpacity
            key={key}
            accessibilityRole={isSingle ? 'radio' : 'checkbox'}
            aria-checked={isChecked}
            onPress={() => {
              trackChoice(group, key);
              onPress(key);
            }}
            style={styles.row}
            testID={`filter-${key}`}
          >
            <Typography variant="subheaderBold">{text(`${group}.options.${name}`)}</Typography>
            {isChecked && <Icon variant="materialIcons" src="done" size={Metrics.icons.small} color="accent" />}
          </TouchableOpacity>
        );
      })}
    </ArrowGroup>
  </Block>
);

function Length({ length, onChange }: { length: Range; onChange: (length: Range) => void }) {
  const [shown, setShown] = useState<Range>();
  const [low, high] = shown ?? length;
  const more = high === MINUTES[1] ? '+' : '';
  const finish = (range: Range) => {
    setShown(undefined);
    trackChoice('length', range.join('-'));
    onChange(range);
  };
  return (
    <Block group="length">
      <View style={styles.length}>
        <SliderComponent
          value={length}
          minValue={MINUTES[0]}
          maxValue={MINUTES[1]}
          onChange={setShown}
          onChangeFinish={finish}
          labels={[text('length.from'), text('length.to')]}
        />
        <Typography variant="bodyLarge">{`${low} - ${high}${more} ${text('length.minutes')}`}</Typography>
      </View>
    </Block>
  );
}

const TopButton = ({ title, onPress, testID }: { title: string; onPress: () => void; testID: string }) => (
  <TessarinTouchableOpacity onPress={onPress} analyticsName={title} style={styles.topButton} testID={testID}>
    <Typography variant="subheaderBold" color="accent" style={styles.underlined}>
      {title}
    </Typography>
  </TessarinTouchableOpacity>
);

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  window: { ...ApplicationStyles.modal, flex: 1 },
  content: { flex: 1 },
  top: { flexDirection: 'row', justifyContent: 'space-between', padding: baseMargin * 1.5, paddingBottom: 0 },
  topButton: { minHeight: 44, justifyContent: 'center' },
  underlined: { textDecorationLine: 'underline' },
  group: { marginTop: baseMargin * 2.5 },
  groupTitle: { marginHorizontal: baseMargin * 1.5, marginBottom: baseMargin / 2 },
  row: {
    ...raised,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    // The same height with and without a check mark.
    minHeight: 48,
    paddingVertical: baseMargin * 0.8,
    paddingHorizontal: baseMargin * 1.5,
    backgroundColor: Colors.elementsBg,
    borderBottomWidth: 1,
    borderBottomColor: Colors.elementsBorder,
  },
  length: {
    ...raised,
    paddingVertical: baseMargin * 0.8,
    paddingHorizontal: baseMargin * 1.5,
    backgroundColor: Colors.elementsBg,
  },
  footer: { gap: baseMargin / 2, padding: baseMargin, paddingBottom: baseMargin + bottomSpace },
  button: { margin: 0 },
});
