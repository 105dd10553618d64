import { AppConfig } from '../../Config/AppConfig';
import type { RichTextNode } from '../state/layout';

/** Ids of the content service have 22 letters and digits, and so do these. */
export const entryId = (name: string) =>
  name
    .replace(/[^A-Za-z0-9]/g, '')
    .padEnd(22, '0')
    .slice(-22);

export const consults = [
  'legal_consults',
  'financial_consults',
  'family_and_relationship_consults',
  'child_and_elder_care_consults',
  'work_and_career_consults',
  'manager_consults_and_referral',
  'physical_health_consults_md_np',
  'mental_health_consults_md_np',
  'icbt_guided',
  'mhs_assessment_and_coaching',
  'nutrition_consults',
  'mental_health_consults_mhs_mht_psy',
  'referrals',
];

function serviceFilter(boolean_operator: 'AND' | 'OR', services: string[]) {
  const name = services.join(', ');
  const entries = services.map((service_id) => ({ id: entryId(service_id), name: service_id, service_id }));
  return { id: entryId(name + boolean_operator), name, boolean_operator, services: entries };
}

export const forAnyOf = (...services: string[]) => serviceFilter('OR', services);
export const forAllOf = (...services: string[]) => serviceFilter('AND', services);

const TYPES: Record<string, string> = { svg: 'image/svg+xml', jpg: 'image/jpeg', png: 'image/png', mp3: 'video/mp4' };

export const file = (filename: string, description = '') => {
  const [title = '', ending = ''] = filename.split('.');
  return {
    id: entryId(filename),
    title,
    url: `${AppConfig.CONTENT_ASSETS_URL}/${filename}`,
    filename,
    content_type: TYPES[ending] ?? '',
    description,
  };
};

export const richText = (...paragraphs: string[]): RichTextNode => ({
  nodeType: 'document',
  data: {},
  content: paragraphs.map((value) => ({
    nodeType: 'paragraph',
    data: {},
    content: [{ nodeType: 'text', value, marks: [], data: {} }],
  })),
});
