import { listOf, record, type Shaped, text } from '@tessarin/shape';
import { I18n } from '../I18n/I18n';
import type { HealthResource } from '../Services/memberRecords';

const bilingual = record({}, { en: text, fr: text });

const benefit = record({
  attributes: record({ name: text, displayName: bilingual }, { displayDescription: bilingual, link: bilingual }),
});

type Benefit = Shaped<typeof benefit>['attributes'];

/** What the member's plan offers in addition to care, in the plan's order. */
export const benefitsOf = (resources: readonly HealthResource[] = []): Benefit[] =>
  (listOf(benefit)(resources.filter(({ type }) => type === 'benefit')) ?? []).map(({ attributes }) => attributes);

export const inLanguage = (texts: { en?: string; fr?: string } | undefined) => texts?.[I18n.baseLocale];
