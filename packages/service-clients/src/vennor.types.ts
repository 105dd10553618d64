type Exercise = `physicalactivity${'' | `_mod${1 | 2 | 3 | 4 | 5}`}`;

/** The modules of each iCBT programme. */
export type IcbtProgramModules = {
  depression: `depression_${
    | 'info'
    | `cbt${'' | '_tat' | '_cyt' | '_cyb'}`
    | `ipt${'' | '_changes' | '_disputes' | '_grief' | '_relationships'}`
    | 'relaxation'
    | Exercise
    | 'problemsolving'}`;
  anxiety: `gad_${'info' | `cbt${'' | '_meaning' | '_act' | '_content' | '_feelings'}` | 'relaxation' | Exercise}`;
  loss: `loss_${'info' | 'self_help' | 'cyt' | 'workbook'}`;
  divorce: `divorce_${'info' | 'problemsolving' | 'cbt' | 'anger' | Exercise | 'workbook'}`;
  socialAnxiety: `socialanxiety_${
    | 'info'
    | 'myt'
    | 'attention'
    | 'relaxation'
    | 'exposure'
    | 'socialskills'
    | 'workbook'}`;
};
