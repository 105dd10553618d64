/** `text` is sent with the answers; `en` and `fr` are for screen readers. Without `fr`, `text` is used in French. */
type Names = readonly [text: string, en: string, fr?: string];

/** By code, without the side at its end. */
const names: Readonly<Record<string, Names>> = {
  fro: ['front', 'forehead'],
  nez: ['nez', 'nose'],
  bou: ['bouche', 'mouth'],
  ore: ['oreille', 'ear'],
  jou: ['joue', 'cheek'],
  men: ['menton', 'chin'],
  dsutet: ['dessus de tête', 'top of the head', 'dessus de la tête'],
  tem: ['tempe', 'temple'],
  oei: ['oeil', 'eye', 'œil'],
  arrtet: ['arrière de tête', 'back of the head', 'arrière de la tête'],
  mac: ['mâchoire', 'jaw'],
  ver: ['vermillon', 'edge of the lip', 'bord de la lèvre'],

  carthy: ['cartilage thyroidien', 'Adam’s apple', 'pomme d’Adam'],
  tra: ['trachée', 'windpipe'],
  soumac: ['sous machoire', 'under the jaw', 'sous la mâchoire'],
  latcou: ['côté du cou', 'side of the neck'],
  tpz: ['trapèze', 'muscle between neck and shoulder', 'muscle entre le cou et l’épaule'],
  occ: ['occiput', 'base of the skull', 'base du crâne'],
  colcer: ['colonne cervicale', 'spine of the neck', 'colonne du cou'],
  arrcou: ['arrière du cou', 'back of the neck', 'nuque'],

  suptho: ['haut du thorax', 'upper chest', 'haut de la poitrine'],
  midtho: ['bas du thorax', 'lower chest', 'bas de la poitrine'],
  lattho: ['côté du thorax', 'side of the chest', 'côté de la poitrine'],
  sei: ['sein', 'breast'],

  epi: ['épigastre', 'pit of the stomach', 'creux de l’estomac'],
  hyp: ['hypochondre', 'below the ribs', 'sous les côtes'],
  fla: ['flanc', 'side of the belly', 'côté du ventre'],
  fosili: ['fosse iliaque', 'lower belly', 'bas du ventre'],
  ailili: ['aile iliaque', 'hip bone', 'os de la hanche'],
  suspub: ['pubis', 'pubic area'],
  peromb: ['ventre', 'belly'],

  han: ['hanche', 'hip'],
  ain: ['aine', 'groin'],
  cui: ['cuisse', 'thigh'],
  iscjam: ['cuisse arrière', 'back of the thigh', 'arrière de la cuisse'],
  genpos: ['creux du genou', 'hollow of the knee'],
  genant: ['genou', 'knee'],
  mol: ['mollet', 'calf'],
  tib: ['tibia', 'shin'],
  che: ['cheville', 'ankle'],
  posche: ['cheville arrière', 'back of the ankle', 'arrière de la cheville'],

  groort: ['gros orteil', 'big toe'],
  'ort(1)': ['orteil 1', 'second toe', 'deuxième orteil'],
  'ort(2)': ['orteil 2', 'third toe', 'troisième orteil'],
  'ort(3)': ['orteil 3', 'fourth toe', 'quatrième orteil'],
  'ort(4)': ['petit orteil (4)', 'little toe', 'petit orteil'],
  facdorpie: ['dessus du pied', 'top of the foot'],
  plapie: ['plante du pied', 'sole of the foot'],
  tal: ['talon', 'heel'],
  faclatpie: ['côté externe du pied', 'outer side of the foot', 'côté extérieur du pied'],
  facintpie: ['intérieur du pied', 'inner side of the foot', 'côté intérieur du pied'],

  bic: ['biceps', 'front of the upper arm', 'devant du bras'],
  tri: ['triceps', 'back of the upper arm', 'arrière du bras'],
  extavabra: ['avant-bras', 'forearm'],
  fleavabra: ["intérieur de l'avant-bras", 'inner side of the forearm', 'intérieur de l’avant-bras'],
  epa: ['épaule', 'shoulder'],
  omo: ['omoplate', 'shoulder blade'],
  oud: ['coude', 'elbow'],
  asl: ['aisselle', 'armpit'],

  pou: ['pouce', 'thumb'],
  'doi(1)': ['doigt(index)', 'index finger', 'index'],
  'doi(2)': ['doigt(majeur)', 'middle finger', 'majeur'],
  'doi(3)': ['doigt(auxiliaire)', 'ring finger', 'annulaire'],
  'doi(4)': ['doigt(auriculaire)', 'little finger', 'auriculaire'],
  facdormai: ['dessus de la main', 'back of the hand'],
  pau: ['paume', 'palm'],
  facintpoi: ['intérieur du poignet', 'inner side of the wrist'],
  facdorpoi: ['dessus du poignet', 'back of the wrist'],

  surlan: ['dessus de la langue', 'top of the tongue'],
  soulan: ['sous langue', 'under the tongue', 'sous la langue'],
  densup: ['dents supérieures', 'upper teeth', 'dents du haut'],
  deninf: ['dents inférieures', 'lower teeth', 'dents du bas'],
  pha: ['pharynx', 'throat', 'gorge'],
  amy: ['amygdale', 'tonsils', 'amygdales'],
  lue: ['luette', 'uvula'],
  jouint: ['joue interne', 'inside of the cheeks', 'intérieur des joues'],
  levsup: ['lèvre supérieure', 'upper lip', 'lèvre du haut'],
  levinf: ['lèvre inferieure', 'lower lip', 'lèvre du bas'],
  comlab: ['commissure', 'corners of the mouth', 'coins de la bouche'],
  gensup: ['gencive supérieure', 'upper gum', 'gencive du haut'],
  geninf: ['gencive inférieure', 'lower gum', 'gencive du bas'],
  pal: ['palais', 'roof of the mouth'],

  gralev: ['grande lèvre', 'outer lip of the vulva', 'grande lèvre de la vulve'],
  petlev: ['petite lèvre', 'inner lip of the vulva', 'petite lèvre de la vulve'],
  hym: ['hymen', 'hymen'],
  parvag: ['paroi vagin', 'wall of the vagina', 'paroi du vagin'],
  vag: ['vagin', 'vagina'],
  cli: ['clitoris', 'clitoris'],
  ves: ['vestibule', 'opening of the vagina', 'entrée du vagin'],
  ure: ['urètre', 'opening of the urethra', 'sortie de l’urètre'],
  tes: ['testicule', 'testicle'],
  pen: ['pénis', 'penis'],
  gla: ['gland', 'tip of the penis', 'bout du pénis'],
  scr: ['scrotum', 'scrotum'],

  fes: ['fesse', 'buttock'],
  anu: ['anus', 'anus'],
  coc: ['coccyx', 'tailbone'],

  coldor: ['colonne dorsale', 'upper spine', 'haut de la colonne'],
  collom: ['colonne lombaire', 'lower spine', 'bas de la colonne'],
  parthopos: ['thorax arrière', 'back of the ribs', 'arrière des côtes'],
  logren: ['loge renale', 'lower back', 'bas du dos'],
  creili: ['crête iliaque', 'back of the hip bone', 'arrière de l’os de la hanche'],
};

/** These cover both sides, although their code names one. */
const BOTH_SIDES = /^(densup|deninf|amy|jouint|levsup|levinf|comlab)\b/;

const sideOf = (code: string) => /\([DG]\)$/.exec(code)?.[0] ?? '';
const namesOf = (code: string): Names => names[code.slice(0, code.length - sideOf(code).length)] ?? [code, code];

/** The French label that is sent with an answer. */
export const labelOf = (code: string): string => namesOf(code)[0] + sideOf(code);

/** The name for screen readers. */
export function spokenName(code: string, lang: string): string {
  const [text, en, fr = text] = namesOf(code);
  const side = BOTH_SIDES.test(code) ? '' : sideOf(code);
  if (lang === 'fr') return fr + ({ '(D)': ', à droite', '(G)': ', à gauche' }[side] ?? '');
  return en + ({ '(D)': ', right', '(G)': ', left' }[side] ?? '');
}
