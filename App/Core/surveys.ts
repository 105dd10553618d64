import { sha256 } from 'js-sha256';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { surveys } from '../Platform/surveys';

/** The digest by which the survey service identifies the member. `logout` doesn't clear it. */
let userId: string | null = null;

/** Reports members' actions to the survey service, and shows a survey if the service answers with one. */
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
      () => {}, // If an event is lost, a survey isn't shown, which is harmless.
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
