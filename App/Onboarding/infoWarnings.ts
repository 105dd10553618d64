import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { type PlainButtonProps, TertiaryButton } from '../Components/buttons/Buttons';
import { helpAndSupportUrl } from '../Core/UrlBuilders';
import { I18n } from '../I18n/I18n';
import { Images } from '../Themes';

/** What a button of such a page does. */
export const ButtonActions = {
  tryAgain: 0,
  contactUs: 1,
  moreInfo: 2,
  callSupport: 3,
  dob: 4,
  enrolmentCode: 5,
} as const;
export type ButtonAction = (typeof ButtonActions)[keyof typeof ButtonActions];

export type InfoWarningButton = {
  title: string;
  action: ButtonAction;
  /** Of `moreInfo`. */
  url?: string;
  /** In place of the action's own look. */
  buttonClass?: ComponentType<PlainButtonProps>;
};

export type InfoWarningConfig = {
  icon: ImageSourcePropType;
  title: string;
  subtitle?: string;
  instruction?: string;
  /** What the instruction asks for, one by one. */
  bulletPoints?: string[];
  body?: string;
  subbody?: string;
  buttons: InfoWarningButton[];
};

const { tryAgain, contactUs, moreInfo, callSupport, dob, enrolmentCode } = ButtonActions;

/** Here a title is the key of one, in the page's group or in full. */
type Button = InfoWarningButton;

/** A page shows whatever texts its group has. They are looked up when it is shown: the table may load before them. */
function page(group: string, buttons: Button[], icon: 'logoErrorIcon' | 'logoBlue' = 'logoErrorIcon') {
  const text = (key: string) => (I18n.exists(`${group}.${key}`) ? I18n.t(`${group}.${key}`) : undefined);
  return (): InfoWarningConfig => ({
    icon: Images[icon],
    title: text('title') ?? '',
    subtitle: text('subtitle'),
    instruction: text('instruction'),
    bulletPoints: ['description1', 'description2'].flatMap((key) => text(key) ?? []),
    body: text('body'),
    subbody: text('subbody'),
    buttons: buttons.map((button) => ({
      ...button,
      title: text(button.title) ?? I18n.t(button.title),
      url: button.action === moreInfo ? helpAndSupportUrl() : undefined,
    })),
  });
}

const again: Button = { title: 'tryAgain', action: tryAgain };
const call: Button = { title: 'callSupport', action: callSupport };
const more: Button = { title: 'moreInfo', action: moreInfo };
const contact: Button = { title: 'contactUs', action: contactUs };

/** The dead ends of signing up and enrolling, by their routes. */
export const infoWarningConfigs: Readonly<Record<string, () => InfoWarningConfig>> = {
  infoWarning_invitedEmailError: page('InvitedEmailErrorScreen', [again, call, more]),
  infoWarning_invitedEmailErrorWithOrgEnrolmentCode: page('InvitedEmailErrorWithOrgEnrolmentCode', [
    again,
    { title: 'code', action: enrolmentCode },
    call,
  ]),
  infoWarning_uniqueIdError: page('UniqueIDErrorScreen', [again, call, more]),
  infoWarning_multipleMatches: page('MultipleMatchesErrorScreen', [contact]),
  infoWarning_needHelp: page('NeedHelpScreen', [again, call, more], 'logoBlue'),
  infoWarning_enrolmentCode: page('EnrolmentCodeErrorScreen', [
    { title: 'tryAgain', action: dob },
    { title: 'contactSupport', action: contactUs, buttonClass: TertiaryButton },
  ]),
  infoWarning_unknownError: page('UnknownErrorScreen', [again, call]),
  infoWarning_notInvitedByEmail: page('InvitationEmailScreenErrorScreen', [contact]),
  infoWarning_noInvitationsFound: page('NoInvitationsFoundErrorScreen', [
    { title: 'Common.contactSupport', action: contactUs },
  ]),
};
