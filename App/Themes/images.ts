import { type DeepPartial, deepMerge } from '../Core/deepMerge';
import { AppStoreQrCode } from '../Images/AppStoreQrCode';
import * as drawings from '../Images/drawings';
import { pictures } from '../Images/pictures';
import { colorScheme } from './colorScheme';

const { commitments, wellnessCenter, ...icons } = drawings;

/** Pictures are image sources. Drawings are components that get their colours from the caller. */
const light = {
  ...icons,
  commitments,
  qrCodeAppStore: AppStoreQrCode,

  backIcon: pictures.ic_back,
  closeIcon: pictures.ic_close,
  questionMark: pictures.ic_question,
  questionMarkCircle: pictures.ic_question_circle,
  bodyIcon: pictures.ic_body,
  pinchIcon: pictures.ic_pinch,
  captureIcon: pictures.ic_photo_camera_36pt,
  profileIcon: pictures.ic_profile,

  hangUp: pictures.ic_hang_up,
  poorConnection: pictures.ic_poor_connection,
  micUnmuted: pictures.ic_mic_unmuted,
  micMuted: pictures.ic_mic_muted,
  switchCamera: pictures.ic_camera_rear,
  video: pictures.ic_video,

  logoBlue: pictures.ic_logo,
  logoErrorIcon: pictures.ic_logo,
  logoLockup: pictures.logo_lockup,
  logoNurse: pictures.logo_icon_nurse,
  logoBrand: pictures.logo_tessarin_brand,
  logoQelBrand: pictures.ic_logo_tessarin_heart,

  adultInvite: pictures.il_add_email,
  changeEmailIllustration: pictures.il_email,
  contentLoading: pictures.content_loading,
  creditCardBackIllustration: pictures['card-back'],
  creditCardFrontIllustration: pictures['card-front'],
  emailVerifiedIllustration: pictures.il_email,
  familyScreenEmptyFamily: pictures.il_family_empty,
  geolocation: pictures.il_geolocation,
  homeScreenEmptyIllustration: pictures.il_home_empty,
  notificationsExample: pictures.il_notifications_example,
  samplePractitionerPortrait: pictures.sample_practitioner,
  unsupportedVersionIllustration: pictures.il_download,
  welcomeSlide0: pictures.welcome_slide_0,
  welcomeSlide1: pictures.welcome_slide_1,
  welcomeSlide2: pictures.welcome_slide_2,
  welcomeSlide3: pictures.welcome_slide_3,

  wellBeing: { emptyChart: pictures['WellBeing/empty_chart'] },

  // The keys are icon names of the content service.
  homeCta: {
    healthConcerns: pictures.ic_homescreen_cta_concerns,
    mentalHealth: pictures.ic_homescreen_cta_mental_health,
    mentalHealthBasic: pictures.ic_homescreen_cta_mental_health,
    mentalHealthIcbt: pictures.ic_homescreen_cta_mental_health,
    mentalHealthBasicIcbt: pictures.ic_homescreen_cta_mental_health,
    icbt: pictures.ic_homescreen_cta_mental_health,
    nutrition: pictures.ic_homescreen_cta_nutrition,
    prescriptions: pictures.ic_homescreen_cta_prescriptions,
    navigation: pictures.ic_homescreen_cta_health_navigation,
    legal: pictures.ic_homescreen_cta_legal,
    financial: pictures.ic_homescreen_cta_financial,
    workCareer: pictures.ic_homescreen_cta_work_career,
    familyRelationships: pictures.ic_homescreen_cta_family_relationships,
    fullscreenIntake: pictures.ic_homescreen_cta_light_intake,
    hingeHealth: pictures['WellnessCategories/hingeHealth'],
    somLogo: pictures['WellnessCategories/somLogo'],
    wellnessCenter,
  },
  serviceCategories: {
    healthConcerns: pictures['WellnessCategories/physicalHealth'],
    mentalHealth: pictures['WellnessCategories/mentalHealth'],
    legal: pictures['WellnessCategories/legal'],
    financial: pictures['WellnessCategories/financial'],
    familyRelationships: pictures['WellnessCategories/familyRelationships'],
    workCareer: pictures['WellnessCategories/workCareer'],
    hingeHealth: pictures['WellnessCategories/hingeHealth'],
    somLogo: pictures['WellnessCategories/somLogo'],
    technicalSupport: pictures['WellnessCategories/technicalSupport'],
  },

  // The keys are ids of micro-apps and of trackers.
  inChatMicroApp: {
    cliniaHealthNavigation: pictures.ic_health_navigation_marker,
    selfScheduling: pictures.ic_appointment,
  },
  trackers: {
    APPLE: pictures['Trackers/Icons/apple'],
    FITBIT: pictures['Trackers/Icons/fitbit'],
    GOOGLE: pictures['Trackers/Icons/google'],
    GARMIN: pictures['Trackers/Icons/garmin'],
    STRAVA: pictures['Trackers/Icons/strava'],
    SAMSUNG: pictures['Trackers/Icons/samsung'],
    WITHINGS: pictures['Trackers/Icons/withings'],
  },
};

/** Only the pictures that differ in dark mode. */
const dark: DeepPartial<typeof light> = {
  profileIcon: pictures.ic_profile_dark,

  logoBlue: pictures.ic_logo_dark,
  logoErrorIcon: pictures.ic_logo_dark,
  logoLockup: pictures.logo_lockup_dark,
  logoNurse: pictures.logo_icon_nurse_dark,
  logoBrand: pictures.logo_tessarin_brand_dark,
  logoQelBrand: pictures.ic_logo_tessarin_heart_dark,

  adultInvite: pictures.il_add_email_dark,
  changeEmailIllustration: pictures.il_email_dark,
  contentLoading: pictures.content_loading_dark,
  familyScreenEmptyFamily: pictures.il_family_empty_dark,
  geolocation: pictures.il_geolocation_dark,
  homeScreenEmptyIllustration: pictures.il_home_empty_dark,
  unsupportedVersionIllustration: pictures.il_download_dark,
  welcomeSlide0: pictures.welcome_slide_0_dark,
  welcomeSlide1: pictures.welcome_slide_1_dark,
  welcomeSlide2: pictures.welcome_slide_2_dark,
  welcomeSlide3: pictures.welcome_slide_3_dark,

  wellBeing: { emptyChart: pictures['WellBeing/empty_chart_dark'] },

  homeCta: {
    healthConcerns: pictures.ic_homescreen_cta_concerns_dark,
    mentalHealth: pictures.ic_homescreen_cta_mental_health_dark,
    mentalHealthBasic: pictures.ic_homescreen_cta_mental_health_dark,
    mentalHealthIcbt: pictures.ic_homescreen_cta_mental_health_dark,
    mentalHealthBasicIcbt: pictures.ic_homescreen_cta_mental_health_dark,
    icbt: pictures.ic_homescreen_cta_mental_health_dark,
    nutrition: pictures.ic_homescreen_cta_nutrition_dark,
    prescriptions: pictures.ic_homescreen_cta_prescriptions_dark,
    navigation: pictures.ic_homescreen_cta_health_navigation_dark,
    legal: pictures.ic_homescreen_cta_legal_dark,
    financial: pictures.ic_homescreen_cta_financial_dark,
    workCareer: pictures.ic_homescreen_cta_work_career_dark,
    familyRelationships: pictures.ic_homescreen_cta_family_relationships_dark,
  },
  serviceCategories: {
    healthConcerns: pictures['WellnessCategories/physicalHealthDark'],
    mentalHealth: pictures['WellnessCategories/mentalHealthDark'],
    legal: pictures['WellnessCategories/legalDark'],
    financial: pictures['WellnessCategories/financialDark'],
    familyRelationships: pictures['WellnessCategories/familyRelationshipsDark'],
    workCareer: pictures['WellnessCategories/workCareerDark'],
  },
};

export const Images = colorScheme === 'dark' ? deepMerge(light, dark) : light;

export default Images;
