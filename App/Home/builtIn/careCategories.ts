import { AppConfig } from '../../Config/AppConfig';
import { helpAndSupportUrl } from '../../Core/UrlBuilders';
import type { ServiceCategoryItem } from '../state/layout';
import type { ServiceFilter } from '../state/serviceFilter';
import { consults, entryId, file, forAllOf, forAnyOf, richText } from './entries';

const { consultIds } = AppConfig.CMS;

/** Partners' programmes have pages on the product's own website, which link to the partners. */
const partnerPage = (name: string) => `${AppConfig.URLS.ABOUT.en}partners/${name}`;

type Offer = {
  subtitle: string;
  icon?: string;
  /** A command for the care bot. Without it, the tile opens `page`, or else the search for care nearby. */
  command?: string;
  page?: string;
  for?: ServiceFilter;
};

function service(name: string, title: string, { subtitle, icon, command, page, ...offer }: Offer) {
  const action_type = command ? 'episode_creation' : page ? 'url' : 'navigation';
  return {
    id: entryId(name),
    name,
    title,
    short_subtitle: subtitle,
    icon: icon ? file(icon) : null,
    tag: null,
    action_type,
    action_value: command ?? page ?? null,
    service_filter: offer.for ?? null,
  };
}

type Category = Omit<ServiceCategoryItem, 'id' | 'name' | 'title' | 'long_subtitle' | 'tag' | 'app_services'> & {
  name?: string;
  paragraphs: string[];
};

const category = (
  title: string,
  { paragraphs, ...category }: Category,
  app_services: ReturnType<typeof service>[],
) => ({
  id: entryId(category.name ?? title),
  name: title,
  title,
  placeholder_health_issue_type_id: null,
  scope_of_practice: null,
  show_privacy_policy: false,
  show_emergency_services: false,
  ...category,
  long_subtitle: richText(...paragraphs),
  tag: null,
  app_services,
});

const scope = (id: string, title: string, subtitle: string, examples: string[]) => ({
  id,
  title,
  slug: title.toLowerCase().replace(/[^a-z]+/g, '-'),
  content: examples.map((example) => `- ${example}`).join('\n'),
  subtitle,
});

const findResources = () =>
  service('Navigation', 'Find external resources', {
    subtitle: 'Find clinics, emergencies, and specialists',
    icon: 'map-marker.svg',
    for: forAnyOf('self_nav'),
  });

const jointAndMuscleCare = {
  short_subtitle: 'Exercise therapy for joint and muscle pain, guided from home',
  icon_name: 'hingeHealth',
};
const jointAndMuscleOffer =
  'Move with less pain: a personal exercise programme for your joints and muscles, with a care team of your own.';
const jointAndMuscleContact = 'Questions about the programme? Call 1-855-555-0142 or write to help@joint-care.example.';

/** The kinds of care, in the order of the page. */
export const careCategories = [
  category(
    'Physical Health',
    {
      placeholder_health_issue_type_id: 'app-physical-health',
      short_subtitle: 'Address a physical health concern, or renew a prescription',
      paragraphs: ['Talk to a professional about a physical health concern, or have a prescription renewed.'],
      icon_name: 'healthConcerns',
      show_privacy_policy: true,
      show_emergency_services: true,
      service_filter: forAnyOf('physical_health_consults_md_np', 'nutrition_consults'),
      scope_of_practice: scope(
        entryId('physicalHealthScope'),
        'Physical health',
        'Example of issues related to physical health',
        ['Colds, coughs and allergies', 'Skin rashes', 'Back pain and headaches', 'Prescription renewals'],
      ),
    },
    [
      service('Consult for physical health', 'Consult for physical health', {
        subtitle: 'Speak with a professional',
        command: '/r intake',
        for: forAnyOf('physical_health_consults_md_np'),
      }),
      service(
        'Consult for Orthopedagogy/Ergotherapy',
        'Consult for orthopedagogy or ergotherapy (up to 18 years old)',
        {
          subtitle: 'Speak with an in-person specialist',
          icon: 'supervisor_account_black_24dp.svg',
          command: '/r in_person_ortho_ergo',
          for: forAllOf('orthopedagogy_consults', 'ergotherapy_consults'),
        },
      ),
      service('Prescription', 'Renew a prescription', {
        subtitle: 'Obtain a prescription refill, when clinically indicated',
        icon: 'pill.svg',
        command: '/r intake{"reason_for_consult":"prescription"}',
        for: forAnyOf('physical_health_consults_md_np'),
      }),
      service('Nutrition', 'Consult for nutrition', {
        subtitle: 'Speak with a dietitian (fees may apply)',
        icon: 'food-apple-outline.svg',
        command: '/r nutrition',
        for: forAnyOf('nutrition_consults', 'physical_health_consults_md_np'),
      }),
      findResources(),
    ],
  ),
  category(
    'Mental Health',
    {
      placeholder_health_issue_type_id: 'app-mental-health',
      short_subtitle: 'Get support for a happier, healthier you',
      paragraphs: ['Talk to a professional about how you feel, and get support for a happier, healthier you.'],
      icon_name: 'mentalHealth',
      show_privacy_policy: true,
      show_emergency_services: true,
      service_filter: forAnyOf(
        'mental_health_consults_mhs_mht_psy',
        'mental_health_consults_md_np',
        'mhs_assessment_and_coaching',
      ),
      scope_of_practice: scope(consultIds.mentalHealth, 'Stress & Wellness', 'Examples of mental well-being issues', [
        'Stress and worry',
        'Low spirits',
        'Trouble sleeping',
        'Grief and separation',
      ]),
    },
    [
      service('Mental Health Consult', 'Start a consultation', {
        subtitle: 'Speak with a professional',
        command: '/r speak_mhs',
        for: forAnyOf(
          'mhs_assessment_and_coaching',
          'mental_health_consults_md_np',
          'mental_health_consults_mhs_mht_psy',
        ),
      }),
      service('Stress questionnaire', 'Monitor your well-being', {
        subtitle: "Answer a few questions to see how you're doing",
        icon: 'chart-box-outline.svg',
        command: '/r wbi_assessment',
        for: forAnyOf('mental_health_consults_md_np', 'mental_health_consults_mhs_mht_psy'),
      }),
      service('Prescription', 'Renew a prescription', {
        subtitle: 'Obtain a prescription refill, when clinically indicated',
        icon: 'pill.svg',
        command: '/r intake{"reason_for_consult":"prescription","prescription_type":"mental_health_condition"}',
        for: forAnyOf('physical_health_consults_md_np'),
      }),
      findResources(),
    ],
  ),
  category(
    'Legal',
    {
      placeholder_health_issue_type_id: 'app-legal',
      short_subtitle: 'Get support with your legal matters',
      paragraphs: ['Talk to a professional about your legal matters.'],
      icon_name: 'legal',
      show_privacy_policy: true,
      service_filter: forAnyOf('legal_consults'),
      scope_of_practice: scope(consultIds.legal, 'Legal', 'Example of legal issues', [
        'Leases and neighbours',
        'Wills and mandates',
        'Separation and custody',
      ]),
    },
    [
      service('Legal Consult', 'Start a consultation', {
        subtitle: 'Speak with a professional',
        command: '/r legal',
        for: forAnyOf('legal_consults'),
      }),
    ],
  ),
  category(
    'Finance',
    {
      name: 'Financial',
      placeholder_health_issue_type_id: 'app-financial',
      short_subtitle: 'Get support with your financial matters',
      paragraphs: ['Talk to a professional about your financial matters.'],
      icon_name: 'financial',
      show_privacy_policy: true,
      service_filter: forAnyOf('financial_consults'),
      scope_of_practice: scope(consultIds.financial, 'Financial', 'Examples of financial issues', [
        'Budgets',
        'Debts and credit',
        'Retirement',
      ]),
    },
    [
      service('Financial Consult', 'Start a consultation', {
        subtitle: 'Speak with a professional',
        command: '/r financial',
        for: forAnyOf('financial_consults'),
      }),
    ],
  ),
  category(
    'Family & Relationships',
    {
      placeholder_health_issue_type_id: 'app-family-relationships',
      short_subtitle: 'Get support with family and relationship matters',
      paragraphs: ['Talk to a professional about your family and your relationships.'],
      icon_name: 'familyRelationships',
      show_privacy_policy: true,
      service_filter: forAnyOf('family_and_relationship_consults', 'child_and_elder_care_consults'),
      scope_of_practice: scope(
        consultIds.familyRelationships,
        'Family & Relationships',
        'Examples of family and relationship issues',
        ['Arguments that keep coming back', 'Parenting', 'Care for elders'],
      ),
    },
    [
      service('Family & Relationship Consult', 'Start a consultation', {
        subtitle: 'To get support with matters such as conflict resolution, parenting, elder care, and more',
        command: '/r family_relationships',
        for: forAnyOf('family_and_relationship_consults', 'child_and_elder_care_consults'),
      }),
    ],
  ),
  category(
    'Health Navigator',
    {
      name: 'Health Navigation - Orlenza Vitalon',
      placeholder_health_issue_type_id: 'app-health-navigation',
      short_subtitle: 'Get advice and support navigating your health journey',
      paragraphs: [
        'Get advice and support on your way through the health system.',
        'If you cannot reach us here, write to the navigation team at www.health-navigation.example, or call 1-855-555-0117, Monday to Friday, 8 a.m. to 8 p.m. (Eastern time).',
        '',
        '',
      ],
      icon_name: 'healthConcerns',
      show_emergency_services: true,
      service_filter: forAllOf('health_navigation'),
    },
    [
      service('Benefits - Orlenza Vitalon', 'Understand your health benefits', {
        subtitle: 'Start a chat to better understand your health navigation benefits.',
        icon: 'tips_and_updates_black_24dp.svg',
        command: '/r rodevavuv_intake_benefits',
      }),
      service('Recent Diagnosis - Orlenza Vitalon', 'Get a second opinion', {
        subtitle: 'Do you have questions about a new diagnosis or treatment plan? We can get answers.',
        icon: 'supervisor_account_black_24dp.svg',
        command: '/r rodevavuv_intake_diagnosis_confirm',
      }),
      service('Manage existing condition - Orlenza Vitalon', 'Manage an existing condition', {
        subtitle: 'Are you seeking support managing an existing condition? We can help.',
        icon: 'history_black_24dp.svg',
        command: '/r rodevavuv_intake_diagnosis_manage',
      }),
      service('Proactive Health - Orlenza Vitalon', 'Be proactive about your health', {
        subtitle: 'Tell us your goal and we can help find the best resources for you.',
        icon: 'flag_black_24dp.svg',
        command: '/r rodevavuv_intake_prevention',
      }),
      // Surveys use this name, including the space at the end.
      service('Other - Orlenza Vitalon ', 'Discuss another concern', {
        subtitle: 'Let us navigate you through a health concern or question, such as finding a PCP.',
        icon: 'question_answer_black_24dp.svg',
        command: '/r rodevavuv_intake_other',
      }),
    ],
  ),
  category(
    'Joint and Muscle Care',
    {
      ...jointAndMuscleCare,
      name: 'Hinge Health',
      paragraphs: [jointAndMuscleOffer, jointAndMuscleContact],
      service_filter: forAllOf('hinge_health'),
    },
    [
      service('Hinge Health', 'Launch Hinge Health', {
        subtitle: 'Start your personalized pain relief journey today',
        icon: 'question_answer_black_24dp.svg',
        page: partnerPage('joint-and-muscle-care/orlenzaus'),
        for: forAllOf('hinge_health'),
      }),
    ],
  ),
  category(
    'Work & Career',
    {
      placeholder_health_issue_type_id: 'app-work-career',
      short_subtitle: 'Resolve your workplace challenges',
      paragraphs: ['Talk to a professional about what troubles you at work.'],
      icon_name: 'workCareer',
      show_privacy_policy: true,
      service_filter: forAnyOf('work_and_career_consults'),
      scope_of_practice: scope(consultIds.workCareer, 'Work & Career', 'Examples of work related issues', [
        'Conflict with a colleague or manager',
        'Back to work after an absence',
        'A new direction',
      ]),
    },
    [
      service('Work & Career Consult', 'Start a consultation', {
        subtitle: 'Speak with a professional',
        command: '/r work_career',
        for: forAnyOf('work_and_career_consults'),
      }),
    ],
  ),
  category(
    'Technical Support',
    {
      placeholder_health_issue_type_id: 'app-technical-support',
      short_subtitle: 'Get help with technical issues',
      paragraphs: ['Get help when something in the app does not work as it should.'],
      icon_name: 'technicalSupport',
      service_filter: forAnyOf(...consults),
    },
    [
      service('Technical Resources', 'Review our help centre', {
        subtitle: 'Get answers to most common questions',
        icon: 'help-rhombus-outline.svg',
        page: helpAndSupportUrl('en'),
      }),
      service('Speak to tech support', 'Speak to a support team member', {
        subtitle: 'Resolve your issue(s) with the app',
        icon: 'face-agent.svg',
        command: '/r tech_support',
      }),
    ],
  ),
  category(
    'Kidney Care Vitalon',
    {
      short_subtitle: 'Support for members who live with kidney disease',
      paragraphs: [
        'Live well with kidney disease, with a care team that works alongside your doctors.',
        'Questions about the programme? Call 1-855-555-0163 or write to help@kidney-heart-care.example.',
        '',
      ],
      icon_name: 'somLogo',
      service_filter: forAllOf('somatus_kidney_care'),
    },
    [
      service('Kidney Care Vitalon', 'Launch Somatus', {
        subtitle: 'Manage your kidney disease',
        icon: 'question_answer_black_24dp.svg',
        page: partnerPage('kidney-and-heart-care'),
        for: forAllOf('somatus_kidney_care'),
      }),
    ],
  ),
  category(
    'Heart Care Vitalon',
    {
      short_subtitle: 'Support for members who live with heart disease',
      paragraphs: [
        'Live well with heart disease, with a care team that works alongside your doctors.',
        'Questions about the programme? Call 1-855-555-0163 or write to help@kidney-heart-care.example.',
      ],
      icon_name: 'somLogo',
      service_filter: forAllOf('somatus_heart_care'),
    },
    [
      service('Heart Care Vitalon', 'Launch Somatus', {
        subtitle: 'Manage your heart disease',
        icon: 'question_answer_black_24dp.svg',
        page: partnerPage('kidney-and-heart-care'),
        for: forAllOf('somatus_heart_care'),
      }),
    ],
  ),
  category(
    'Joint and Muscle Care',
    {
      ...jointAndMuscleCare,
      name: 'Hinge Health Employees',
      paragraphs: [jointAndMuscleOffer, '', jointAndMuscleContact],
      service_filter: forAllOf('hinge_employees'),
    },
    [
      service('Hinge Health Employees', 'Launch Hinge Health', {
        subtitle: 'Start your personalized pain relief journey today',
        icon: 'question_answer_black_24dp.svg',
        page: partnerPage('joint-and-muscle-care/orlenza'),
        for: forAllOf('hinge_employees'),
      }),
    ],
  ),
];
