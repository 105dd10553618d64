import { type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Colors } from './colors';
import { Fonts } from './fonts';
import { Metrics } from './metrics';

const { baseMargin, section, navBarHeight, statusBarHeight, bottomSpace, screenHeight, screenWidth } = Metrics;
const half = baseMargin / 2;

const box = { height: Metrics.buttons.height, borderRadius: Metrics.buttons.radius };
const faded = { opacity: 0.5 };
const outline = { borderWidth: 1, borderColor: Colors.text };

const containers = {
  fullPrimaryContainer: { flex: 1, backgroundColor: Colors.appBg },
  sceneStyle: { backgroundColor: Colors.appBg },
  navContainer: { flex: 1, backgroundColor: Colors.appBg, paddingTop: navBarHeight + statusBarHeight },
  navContainerBottomSpace: { flex: 1, paddingTop: navBarHeight + statusBarHeight, paddingBottom: bottomSpace },
  navContainerDrawer: { flex: 1, height: screenHeight - navBarHeight, paddingBottom: bottomSpace },
  navContainerNavbarOverride: {
    flex: 1,
    height: screenHeight - navBarHeight,
    paddingTop: statusBarHeight,
    paddingBottom: bottomSpace,
  },
  tabContainer: { flex: 1, paddingTop: 0, paddingBottom: 0 },
  navTabContainer: { flex: 1, paddingTop: navBarHeight + statusBarHeight, paddingBottom: 0 },
  keyboardCoveredContent: {
    height: '100%',
    paddingHorizontal: baseMargin,
    paddingBottom: navBarHeight + statusBarHeight,
  },
  backgroundImage: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 },
  container: { flex: 1, paddingTop: baseMargin, marginBottom: baseMargin },
  section: { marginVertical: section, padding: baseMargin },
} satisfies Record<string, ViewStyle>;

const formInputNote = {
  ...Fonts.style.caption,
  minHeight: Fonts.size.regular,
  lineHeight: Fonts.size.regular,
  marginHorizontal: baseMargin,
  marginTop: half,
  marginBottom: 0,
  paddingHorizontal: 4,
} satisfies TextStyle;

const pickerText = {
  ...Fonts.style.bodyLarge,
  margin: 0,
  paddingTop: 0,
  lineHeight: 36,
} satisfies TextStyle;

const textsAndInputs = {
  sectionText: {
    ...Fonts.style.body,
    color: Colors.text,
    marginVertical: half,
    marginHorizontal: baseMargin,
    textAlign: 'center',
  },
  sectionTitle: { ...Fonts.style.body, color: Colors.text },
  secondarySectionText: {
    ...Fonts.style.bodySmall,
    color: Colors.text,
    textAlign: 'center',
    marginBottom: baseMargin,
  },
  title: {
    ...Fonts.style.subheader,
    color: Colors.textInverted,
    padding: half,
    marginHorizontal: half,
    alignItems: 'center',
    textAlign: 'center',
  },
  subtitle: {
    ...Fonts.style.body,
    color: Colors.textInverted,
    textAlign: 'center',
    marginTop: baseMargin,
    marginBottom: baseMargin,
  },
  h4: {
    ...Fonts.style.h4,
    color: Colors.textInverted,
    justifyContent: 'center',
    alignSelf: 'center',
    marginBottom: half,
  },
  textInput: {
    ...Fonts.style.bodyLarge,
    color: Colors.text,
    borderBottomColor: Colors.grayBg,
    borderBottomWidth: 0,
    padding: 0,
    marginTop: 0,
  },
  formInputContainer: {
    width: 'auto',
    paddingTop: half,
    marginTop: half,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayBg,
    marginHorizontal: half,
  },
  formInputIcon: { ...Fonts.style.h4, color: Colors.accent },
  formInputErrorText: { ...formInputNote, color: Colors.errorText },
  formInputHelpText: { ...formInputNote, color: Colors.text },
  picker: { backgroundColor: Colors.elementsBg },
  pickerFormInputContainer: { marginTop: half, marginHorizontal: 18, justifyContent: 'center' },
  pickerFormInputText: { ...pickerText, color: Colors.text },
  pickerFormInputPlaceholder: { ...pickerText, color: Colors.buttonPrimarySelected },
} satisfies Record<string, TextStyle>;

const buttonContainers = {
  primaryButton: { ...box, backgroundColor: Colors.buttonPrimary, margin: baseMargin },
  primaryButtonDisabled: { ...box, ...faded, backgroundColor: Colors.deactivatedElementBg, margin: baseMargin },
  primaryButtonAlternative: { ...box, backgroundColor: Colors.buttonPrimary, marginTop: half, marginBottom: half },
  primaryButtonWhite: { ...box, backgroundColor: Colors.elementsBg, marginTop: baseMargin, marginBottom: baseMargin },
  primaryContrastButtonDisabled: { ...box, ...faded, marginTop: baseMargin, marginBottom: baseMargin },
  secondaryButtonAlternative: {
    ...box,
    ...outline,
    backgroundColor: 'transparent',
    marginTop: half,
    marginBottom: half,
  },
  shadowHoverButton: {
    ...box,
    backgroundColor: Colors.buttonPrimary,
    marginTop: half,
    marginBottom: half,
    elevation: 2,
  },
  secondaryButtonWhite: {
    backgroundColor: Colors.text,
    borderWidth: 1,
    height: 41,
    marginTop: baseMargin,
    marginBottom: baseMargin,
  },
  secondaryContrastButtonDisabled: {
    ...faded,
    backgroundColor: Colors.text,
    borderWidth: 1,
    height: 41,
    marginTop: baseMargin,
    marginBottom: baseMargin,
  },
  secondaryButton: { ...box, ...outline, backgroundColor: 'transparent', marginTop: 15, marginBottom: 15 },
  secondaryButtonDisabled: {
    ...box,
    ...faded,
    backgroundColor: Colors.appBg,
    borderWidth: 1,
    marginTop: 15,
    marginBottom: 15,
  },
  primaryTextButton: { ...box, backgroundColor: 'transparent', marginTop: baseMargin, marginBottom: baseMargin },
  primaryTextButtonDisabled: {
    ...box,
    backgroundColor: 'transparent',
    marginTop: baseMargin,
    marginBottom: baseMargin,
  },
  tertiaryButton: { ...box, backgroundColor: 'transparent', margin: baseMargin },
  linkButton: { ...box, backgroundColor: 'transparent', margin: baseMargin },
  secondaryActiveButton: { ...box, backgroundColor: Colors.buttonSecondaryActive, margin: baseMargin },
  secondaryActiveButtonDisabled: { ...box, ...faded, backgroundColor: Colors.deactivatedElementBg, margin: baseMargin },
} satisfies Record<string, ViewStyle>;

const buttonTexts = {
  primaryButtonText: { ...Fonts.style.body, color: Colors.buttonPrimaryText, textAlign: 'center' },
  primaryButtonDisabledText: { ...Fonts.style.body, color: Colors.textDisabled },
  primaryButtonAlternativeText: { ...Fonts.style.button, color: Colors.buttonPrimaryText, textAlign: 'center' },
  primaryButtonWhiteText: { ...Fonts.style.body, color: Colors.text },
  secondaryButtonAlternativeText: { ...Fonts.style.button, color: Colors.text },
  shadowHoverButtonText: {
    ...Fonts.style.body,
    color: Colors.textInverted,
    alignItems: 'center',
    justifyContent: 'center',
    textAlign: 'center',
    minWidth: 125,
  },
  secondaryButtonWhiteText: { ...Fonts.style.body, color: Colors.textInverted },
  secondaryButtonText: { ...Fonts.style.body, color: Colors.text },
  secondaryButtonDisabledText: {},
  primaryTextButtonText: { ...Fonts.style.body, color: Colors.text },
  tertiaryButtonText: { ...Fonts.style.button, color: Colors.text },
  tertiaryButtonDisabledText: { ...Fonts.style.button, color: Colors.buttonSecondaryDisabled },
  linkButtonText: { ...Fonts.style.subheaderBold, color: Colors.text, textDecorationLine: 'underline' },
  linkButtonDisabledText: { ...Fonts.style.button, color: Colors.buttonSecondaryDisabled },
  secondaryActiveButtonText: { ...Fonts.style.body, color: Colors.darkText, textAlign: 'center' },
  secondaryActiveButtonDisabledText: { ...Fonts.style.body, color: Colors.textDisabled },
} satisfies Record<string, TextStyle>;

const labelsAndLists = {
  labelText: { ...Fonts.style.subheaderBold, color: Colors.text, marginVertical: 2 },
  familyLabelText: { ...Fonts.style.h4, color: Colors.text, marginVertical: 2 },
  emailLabelText: { ...Fonts.style.body, color: Colors.text, marginVertical: 2 },
  valueText: { ...Fonts.style.bodySmall, color: Colors.text, fontWeight: 'normal' },
  rightTitleText: { ...Fonts.style.bodySmall, color: Colors.text, fontWeight: 'normal' },
  chevron: { color: Colors.accent },
  listContainer: {
    marginTop: -1,
    borderTopWidth: 1,
    borderBottomWidth: 0,
    borderColor: Colors.elementsBorder,
    backgroundColor: 'transparent',
  },
  listTitle: { color: Colors.text, margin: baseMargin },
  link: { ...Fonts.style.subheaderBold, color: Colors.accent, textDecorationLine: 'underline' },
} satisfies Record<string, TextStyle>;

/** Shared styles. A screen copies all of `screen` into its own style sheet. */
export const ApplicationStyles = {
  // Created as a style sheet, so that in browsers a component's own styles win whichever script loads first.
  screen: StyleSheet.create({
    ...containers,
    ...textsAndInputs,
    ...buttonContainers,
    ...buttonTexts,
    ...labelsAndLists,
  }),
  splashLogo: { resizeMode: 'contain', width: screenWidth - baseMargin } satisfies ImageStyle,
  line: { borderBottomColor: Colors.grayBg },
  listLine: {
    marginTop: 0,
    borderTopWidth: 0,
    borderBottomWidth: 0,
    borderColor: Colors.text,
    backgroundColor: 'transparent',
  },
  listItem: { borderBottomWidth: 1, borderBottomColor: Colors.elementsBorder, backgroundColor: Colors.elementsBg },
  spacer: { flex: 1, backgroundColor: 'transparent' },
  listSpacer: { height: half, backgroundColor: 'transparent' },
  shadow: { elevation: 2 },
  shadowHeavy: { elevation: 10 },
  shadowBottomLit: { elevation: 2 },
  shadowHeavyBottomLit: { elevation: 10 },
  shadows: { shadowBottomLit: { elevation: 2 } },
  actionSheet: {
    destructiveColor: Colors.errorText,
    containerStyle: { backgroundColor: Colors.appBg },
    textStyle: { color: Colors.text },
  },
  modal: {
    marginTop: statusBarHeight + baseMargin,
    backgroundColor: Colors.appBg,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    elevation: 10,
  },
};

export default ApplicationStyles;
