import type { TextStyle } from 'react-native';
import { I18n } from '../I18n/I18n';
import { ApplicationStyles } from './applicationStyles';
import { Colors } from './colors';
import { Images } from './images';

function translatePlaceholders() {
  return {
    name: I18n.t('PaymentScreen.add.namePlaceholder'),
    monthYear: I18n.t('PaymentScreen.add.monthYearPlaceholder'),
    expiry: I18n.t('PaymentScreen.add.expiryPlaceholder'),
    number: I18n.t('PaymentScreen.add.cardNumberPlaceholder'),
  };
}

let placeholder: ReturnType<typeof translatePlaceholders> | undefined;

/** Props that the payment screens pass to the card view. */
export const creditCardForm = {
  cardImageFront: Images.creditCardFrontIllustration,
  imageFront: Images.creditCardFrontIllustration,
  cardImageBack: Images.creditCardBackIllustration,
  imageBack: Images.creditCardBackIllustration,
  validColor: Colors.text,
  invalidColor: Colors.errorText,
  placeholderColor: Colors.textDisabled,
  labelStyle: {
    ...ApplicationStyles.screen.labelText,
    fontWeight: '500',
    lineHeight: 30,
    minWidth: 130,
    paddingLeft: 20,
  } satisfies TextStyle,
  inputStyle: { color: Colors.text },
  inputContainerStyle: { borderTopColor: Colors.grayBg, borderBottomColor: Colors.grayBg },
  /** Translated on first use, because the texts may not be there yet when this file loads. */
  get placeholder() {
    placeholder ??= translatePlaceholders();
    return placeholder;
  },
};

export const ComponentConfigs = { creditCardForm };

export default ComponentConfigs;
