import { AppConfig } from '../Config/AppConfig';
import { DISPLAY_DATE, STORE_DATE } from '../Core/dates';
import { I18n } from '../I18n/I18n';
import { getAdminAreas } from './adminAreas';

type Choice = { key: string; value: string; label: string };

const choice = (key: string, textKey: string): Choice => ({
  key,
  value: key,
  label: I18n.t(`ProfileScreen.${textKey}`),
});

const genders = () => [
  choice('male', 'genders.male'),
  choice('female', 'genders.female'),
  choice('non_binary', 'genders.nonBinary'),
  choice('two_spirit', 'genders.twoSpirit'),
  choice('i_dont_know', 'genders.dontKnow'),
  choice('prefer_not_to_disclose', 'genders.preferNotToDisclose'),
  choice('prefer_to_self_identify', 'genders.preferToSelfIdentify'),
];
const languages = () => AppConfig.SUPPORTED_LANGUAGES.map((code) => choice(code, code));

/** The options in the profile forms, for the app's current region. */
export const KeyLabelArrays = {
  get GENDER() {
    return genders();
  },
  get PROVINCES() {
    return getAdminAreas();
  },
  get LANGUAGES() {
    return languages();
  },
};

type Key = string | null | undefined;

const labelOf = (choices: readonly Choice[], wanted: Key) => choices.find(({ key }) => key === wanted)?.label;

/** Formats "5145550100" as "(514) 555-0100". Numbers of another length stay unchanged. */
function phoneNumber<Digits extends Key>(digits: Digits): Digits | string {
  if (digits?.length !== 10 && digits?.length !== 11) return digits;
  const country = digits.length === 11 ? `+${digits[0]} ` : '';
  const [area, exchange, line] = [digits.slice(-10, -7), digits.slice(-7, -4), digits.slice(-4)];
  return `${country}(${area}) ${exchange}-${line}`;
}

/** Values from the profile, formatted for members. */
export const Format = {
  gender: (key: Key): string | undefined => labelOf(genders(), key),
  jurisdiction: (key: Key): string | null => labelOf(getAdminAreas(), key) ?? null,
  language: (key: Key): string | null => labelOf(languages(), key) ?? null,
  phoneNumber,
  DISPLAY_DATE,
  STORE_DATE,
};
