import type { scopeIds } from './scopes';
import type { Text } from './text';

export type CareService = {
  name: string;
  title: Text;
  subtitle: Text;
  /** The name of a Material Design icon. */
  icon?: string;
  /**
   * Opens a conversation with this command, or a page of the help centre. With neither, the health navigation opens.
   */
  command?: string;
  helpPage?: boolean;
  services?: string[];
};

export type CareCategory = {
  name: string;
  title: Text;
  healthIssueType: string;
  subtitle: Text;
  icon: string;
  /** Shows a notice that this is not an emergency service. */
  isMedical?: boolean;
  scope?: keyof typeof scopeIds;
  services: string[];
  tiles: CareService[];
};

const startConsult: Text = { en: 'Start a consultation', fr: 'Commencer une consultation' };
const speakToUs: Text = { en: 'Speak with a professional', fr: 'Parlez à un professionnel' };

const MEDICAL = ['physical_health_consults_md_np'];
const MENTAL = ['mental_health_consults_mhs_mht_psy', 'mental_health_consults_md_np', 'mhs_assessment_and_coaching'];

const renewal = (slots: object): CareService => ({
  name: 'Prescription',
  title: { en: 'Renew a prescription', fr: 'Renouveler une ordonnance' },
  subtitle: { en: 'When all you need is a refill', fr: 'Quand il vous faut seulement un renouvellement' },
  icon: 'pill',
  command: `/r intake${JSON.stringify({ reason_for_consult: 'prescription', ...slots })}`,
  services: MEDICAL,
});

const findResources: CareService = {
  name: 'Navigation',
  title: { en: 'Find external resources', fr: 'Trouver des ressources externes' },
  subtitle: { en: 'Clinics, emergency rooms and specialists', fr: 'Cliniques, urgences et spécialistes' },
  icon: 'map-marker',
  services: ['self_nav'],
};

/** What members can ask for help with. The names are the same in both languages, because analytics use them. */
export const careCategories: CareCategory[] = [
  {
    name: 'Physical Health',
    title: { en: 'Physical health', fr: 'Santé physique' },
    healthIssueType: 'app-physical-health',
    subtitle: {
      en: 'Address a health concern, or renew a prescription',
      fr: 'Parlez d’un problème de santé ou renouvelez une ordonnance',
    },
    icon: 'healthConcerns',
    isMedical: true,
    scope: 'physicalHealth',
    services: [...MEDICAL, 'nutrition_consults'],
    tiles: [
      {
        name: 'Consult for physical health',
        title: { en: 'Consult for physical health', fr: 'Consulter en santé physique' },
        subtitle: speakToUs,
        command: '/r intake',
        services: MEDICAL,
      },
      renewal({}),
      {
        name: 'Nutrition',
        title: { en: 'Consult for nutrition', fr: 'Consulter en nutrition' },
        subtitle: {
          en: 'Speak with a dietitian (fees may apply)',
          fr: 'Parlez à une diététiste (des frais peuvent s’appliquer)',
        },
        icon: 'food-apple-outline',
        command: '/r nutrition',
        services: ['nutrition_consults'],
      },
      findResources,
    ],
  },
  {
    name: 'Mental Health',
    title: { en: 'Mental health', fr: 'Santé mentale' },
    healthIssueType: 'app-mental-health',
    subtitle: { en: 'Get support for a happier, healthier you', fr: 'Du soutien pour aller mieux, chaque jour' },
    icon: 'mentalHealth',
    isMedical: true,
    scope: 'mentalHealth',
    services: MENTAL,
    tiles: [
      {
        name: 'Mental Health Consult',
        title: startConsult,
        subtitle: speakToUs,
        command: '/r speak_mhs',
        services: MENTAL,
      },
      {
        name: 'Stress questionnaire',
        title: { en: 'Monitor your well-being', fr: 'Suivre votre bien-être' },
        subtitle: { en: 'Five questions to see how you are doing', fr: 'Cinq questions pour voir comment vous allez' },
        icon: 'chart-box-outline',
        command: '/r wbi_assessment',
        services: MENTAL,
      },
      renewal({ prescription_type: 'mental_health_condition' }),
      findResources,
    ],
  },
  {
    name: 'Family & Relationships',
    title: { en: 'Family and relationships', fr: 'Famille et relations' },
    healthIssueType: 'app-family-relationships',
    subtitle: { en: 'Parenting, elder care, and getting along', fr: 'Enfants, aînés et vie à deux' },
    icon: 'familyRelationships',
    scope: 'familyRelationships',
    services: ['family_and_relationship_consults', 'child_and_elder_care_consults'],
    tiles: [
      {
        name: 'Family & Relationship Consult',
        title: startConsult,
        subtitle: speakToUs,
        command: '/r family_relationships',
      },
    ],
  },
  {
    name: 'Work & Career',
    title: { en: 'Work and career', fr: 'Travail et carrière' },
    healthIssueType: 'app-work-career',
    subtitle: { en: 'Resolve your workplace challenges', fr: 'Surmontez vos difficultés au travail' },
    icon: 'workCareer',
    scope: 'workCareer',
    services: ['work_and_career_consults'],
    tiles: [{ name: 'Work & Career Consult', title: startConsult, subtitle: speakToUs, command: '/r work_career' }],
  },
  {
    name: 'Financial',
    title: { en: 'Finance', fr: 'Finances' },
    healthIssueType: 'app-financial',
    subtitle: { en: 'Get support with money matters', fr: 'Du soutien pour vos questions d’argent' },
    icon: 'financial',
    scope: 'financial',
    services: ['financial_consults'],
    tiles: [{ name: 'Financial Consult', title: startConsult, subtitle: speakToUs, command: '/r financial' }],
  },
  {
    name: 'Legal',
    title: { en: 'Legal', fr: 'Juridique' },
    healthIssueType: 'app-legal',
    subtitle: { en: 'Get support with legal matters', fr: 'Du soutien pour vos questions juridiques' },
    icon: 'legal',
    scope: 'legal',
    services: ['legal_consults'],
    tiles: [{ name: 'Legal Consult', title: startConsult, subtitle: speakToUs, command: '/r legal' }],
  },
  {
    name: 'Technical Support',
    title: { en: 'Technical support', fr: 'Soutien technique' },
    healthIssueType: 'app-technical-support',
    subtitle: { en: 'Get help with the app', fr: 'Obtenez de l’aide avec l’application' },
    icon: 'technicalSupport',
    services: [...MEDICAL, ...MENTAL, 'work_and_career_consults', 'legal_consults', 'financial_consults'],
    tiles: [
      {
        name: 'Technical Resources',
        title: { en: 'Visit our help centre', fr: 'Consulter notre centre d’aide' },
        subtitle: { en: 'Answers to common questions', fr: 'Des réponses aux questions fréquentes' },
        icon: 'help-rhombus-outline',
        helpPage: true,
      },
      {
        name: 'Speak to tech support',
        title: { en: 'Write to our support team', fr: 'Écrire à notre équipe de soutien' },
        subtitle: { en: 'We solve it together', fr: 'Nous réglons cela ensemble' },
        icon: 'face-agent',
        command: '/r tech_support',
      },
      {
        name: 'Every question',
        title: { en: 'Try every kind of question', fr: 'Essayer toutes les sortes de questions' },
        subtitle: { en: 'One of each that the bot knows', fr: 'Une de chaque sorte que le robot connaît' },
        icon: 'format-list-checks',
        command: '/r every_question',
      },
    ],
  },
];
