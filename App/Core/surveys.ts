import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { surveys } from '../Platform/surveys';
import { sha256 } from './sha256';

/** The survey service knows a member by this digest only. It outlives `logout`. */
let userId: string | null = null;

/** Tells the survey service what members do, and shows a survey at once when it answers with one. */
export const _Sprig = {
  init(): void {
    surveys.configure(AppConfig.SPRIG_ENV_ID);
    surveys.setVisitorAttribute('brand_id', AppConfig.BRAND_ID);
    surveys.setVisitorAttribute('lng', I18n.baseLocale);
  },

  track(event: string | null | undefined, properties: Record<string, unknown> = {}): void {
    if (!event) return;
    const isPlain = Object.keys(properties).length === 0;
    const answer = isPlain ? surveys.track(event) : surveys.trackWithProperties(event, properties, userId);
    answer.then(
      (state) => state === 'ready' && surveys.present(),
      () => {}, // An event that is lost costs one survey.
    );
  },

  setVisitorAttribute(name: string, value: string): void {
    surveys.setVisitorAttribute(name, value);
  },

  setUserIdentifier(memberId: string | number): void {
    userId = sha256(String(memberId));
    surveys.setUserIdentifier(userId);
  },

  logout(): void {
    surveys.logout();
  },
};

_Sprig.init();
