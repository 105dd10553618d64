import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { type PlainButtonProps, TertiaryButton } from '../Components/buttons/Buttons';
import { helpAndSupportUrl } from '../Core/UrlBuilders';
import { I18n } from '../I18n/I18n';
import { Images } from '../Themes';

/** What the buttons on these pages do. */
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
  /** Only for `moreInfo`. */
  url?: string;
  /** Replaces the action's default style. */
  buttonClass?: ComponentType<PlainButtonProps>;
};

export type InfoWarningConfig = {
  icon: ImageSourcePropType;
  title: string;
  subtitle?: string;
  instruction?: string;
  /** The single points of the instruction. */
  bulletPoints?: string[];
  body?: string;
  subbody?: string;
  buttons: InfoWarningButton[];
};

const { tryAgain, contactUs, moreInfo, callSupport, dob, enrolmentCode } = ButtonActions;

/** Here, the title is a key, either in the page's group or a full one. */
type Button = InfoWarningButton;

/**
 * Each page shows the texts that its group has. They are looked up when the page is shown, because they may load after
 * this table.
 */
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

/** Pages for errors during sign-up and enrolment, by route. */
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
