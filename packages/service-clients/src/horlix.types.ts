/** Turns a value into a name: "MD/NP" into MdNp, "pc_npmd_initial_15" into PcNpmdInitial15. */
type NameOf<Text extends string> = Text extends `${infer First}_${infer Rest}`
  ? `${NameOf<First>}${NameOf<Rest>}`
  : Text extends `${infer First}-${infer Rest}`
    ? `${NameOf<First>}${NameOf<Rest>}`
    : Text extends `${infer First}/${infer Rest}`
      ? `${NameOf<First>}${NameOf<Rest>}`
      : Capitalize<Lowercase<Text>>;

type Enumeration<Text extends string> = { readonly [One in Text as NameOf<One>]: One };

const nameOf = (text: string) =>
  text
    .split(/[_/-]/)
    .map((word) => word.slice(0, 1).toUpperCase() + word.slice(1).toLowerCase())
    .join('');

const enumeration = <const Text extends string>(...texts: Text[]) =>
  Object.fromEntries(texts.map((text) => [nameOf(text), text])) as Enumeration<Text>;

/** Values that the scheduling service uses. */
export const AdditionalInterest = enumeration(
  'lgbtqia2s_plus',
  'neurodiversity',
  'trauma_informed_care',
  'not_disclosed',
);
export const AdminType = enumeration(
  'labs',
  'forms',
  'clinic_admin',
  'meeting',
  'training',
  'inbox',
  'crisis',
  'on_break',
  'other',
  'walk_in',
);
export const AppointmentBookingExperience = enumeration('time_based', 'provider_based');
export const AppointmentStatus = enumeration(
  'confirmed',
  'no_show',
  'being_seen',
  'visit_completed',
  'cancelled',
  'done',
  'arrived',
  'triage',
);
export const AppointmentTypeSlotChunkingStrategy = enumeration('asap', 'appt_length', 'appt_length_fixed');
export const CulturalBackground = enumeration(
  'asian_and_pacific_islander',
  'black',
  'caucasian',
  'indigenous_peoples',
  'latin_central_south_american',
  'not_disclosed',
);
export const Gender = enumeration('woman', 'man', 'non_binary', 'not_disclosed');
export const IHPractice = enumeration('DIETITIAN', 'MD/NP', 'MHS-PROGRAM');
export const Language = enumeration('fr', 'en');
export const Location = {
  Ab: 'CA-AB',
  Bc: 'CA-BC',
  Mb: 'CA-MB',
  Nb: 'CA-NB',
  Nl: 'CA-NL',
  Ns: 'CA-NS',
  On: 'CA-ON',
  Pe: 'CA-PE',
  Qc: 'CA-QC',
  Sk: 'CA-SK',
  Nt: 'CA-NT',
  Nu: 'CA-NU',
  Yt: 'CA-YT',
} as const;
export const PacBookingFlow = enumeration('bot', 'manual');
export const PacEncounterType = enumeration('initial', 'followup');
export const PacExclusivityConstraint = { MhPlus: 'mh_plus', Empty: '' } as const;
export const PacLocation = enumeration('virtual', 'velmora');
export const PacUnbookablePurpose = enumeration('break', 'admin', 'on_call', 'dispatch', 'queue', 'reminder');
export const Practice = enumeration(
  ...(['MD', 'NP', 'RN', 'RN-CCQ', 'RN-OC', 'DIET', 'PHYSIO', 'PSY', 'PSY-CORE', 'PSY-WPR', 'MHS'] as const),
  ...(['MHS-CORE', 'MHS-FAM', 'MHS-SW', 'MHS-WPR', 'MHT', 'MHT-WPR', 'MHT-SU', 'MHT-WPR-SU', 'FP'] as const),
  ...(['CO', 'CO-MGRCOACH', 'ICBT'] as const),
);
export const Preference = enumeration('shorter_appts', 'longer_appts');
export const AppointmentTypeInput = enumeration(
  'eap_mhs_evaluation',
  'eap_mhs_initial',
  'eap_mhs_initial_oop',
  'eap_mhs_fu',
  'eap_mhs_fu_oop',
  'eap_mhs_crisis',
  'eap_mhs_family_initial',
  'eap_mhs_family_fu',
  'eap_mhs_family_final_fu',
  'eap_mhs_sw_initial',
  'eap_mhs_sw_fu',
  'eap_mhs_child_elder',
  'eap_mhs_manager_initial',
  'eap_mhs_manager_fu',
  'eap_mhs_international_initial',
  'eap_mhs_international_fu',
  'eap_mht_initial',
  'eap_mht_fu',
  'eap_mht_initial_oop',
  'eap_mht_fu_oop',
  'eap_psy_initial',
  'eap_psy_fu',
  'eap_psy_initial_oop',
  'eap_psy_fu_oop',
  'eap_dietitian_initial',
  'eap_dietitian_fu',
  'eap_dietitian_initial_oop',
  'eap_dietitian_fu_oop',
  'eap_fp_initial',
  'eap_fp_initial_oop',
  'eap_fp_fu',
  'eap_fp_fu_oop',
  'eap_co_initial',
  'eap_co_initial_oop',
  'eap_co_fu',
  'eap_co_fu_oop',
  'eap_co_manager_initial',
  'eap_co_manager_initial_oop',
  'eap_co_manager_fu',
  'eap_co_manager_fu_oop',
  'eap_mhs_wpr_initial',
  'eap_mhs_wpr_fu',
  'eap_mht_wpr_initial',
  'eap_mht_wpr_fu',
  'eap_psy_wpr_initial',
  'eap_psy_wpr_fu',
  'eap_mht_wpr_su_initial',
  'eap_mht_wpr_su_fu',
  'eap_mht_su_initial',
  'eap_mht_su_fu',
  'eap_mht_su_initial_consent',
  'icbt_coaching_initial',
  'icbt_coaching_fu',
  'pc_initial_short',
  'pc_md_initial_short',
  'pc_initial_long',
  'pc_npmd_initial_15',
  'pc_npmd_initial_20',
  'pc_npmd_initial_30',
  'pc_fu_short',
  'pc_md_fu_short',
  'pc_fu_long',
  'pc_npmd_fu_15',
  'pc_npmd_fu_20',
  'pc_npmd_fu_30',
  'pc_mhs_core_initial',
  'pc_mhs_core_fu',
  'pc_mhs_crisis',
  'pc_psy_initial_oop',
  'pc_psy_fu_oop',
  'pc_rn_fu',
  'pc_rn_fu_ped',
  'pc_rn_nc',
  'pc_rn_nc_ped',
  'pc_rn_oc',
  'pc_rn_or',
  'pc_rn_or_ped',
  'pc_dietitian_initial_oop',
  'pc_dietitian_fu_oop',
  'smwb_mhs_evaluation',
  'smwb_mhs_initial',
  'smwb_mhs_initial_oop',
  'smwb_mhs_fu',
  'smwb_mhs_fu_oop',
  'smwb_mhs_crisis',
  'smwb_mht_initial',
  'smwb_mht_fu',
  'smwb_mht_initial_oop',
  'smwb_mht_fu_oop',
  'smwb_psy_initial',
  'smwb_psy_fu',
  'smwb_psy_initial_oop',
  'smwb_psy_fu_oop',
  'smwb_npmd_initial',
  'smwb_npmd_fu',
  'smwb_npmd_fu_long',
  'smwb_np_fu',
  'smwb_dietitian_initial_oop',
  'smwb_dietitian_fu_oop',
  'rn_ccq_initial',
  'rn_ccq_fu',
  'rn_ccq_chronic_initial',
  'rn_ccq_chronic_fu',
  'vlm_pc_rn_initial_short',
  'vlm_pc_rn_initial_long',
  'vlm_pc_npmd_initial_short',
  'vlm_pc_npmd_initial_long',
  'vlm_pc_physio_initial',
  'vlm_pc_physio_fu',
);
