import { escapeHtml, page } from './page';

type Section = [title: string, text: string];

const link = (text: string, path: string) => `<a href="${path}" target="_blank" rel="noopener">${text}</a>`;

const documents = {
  en: {
    title: 'Consent to virtual care',
    guardianTitle: (child: string) => `Consent to virtual care for ${child}`,
    intro: 'Please take a moment to read this. It says what we do, what we don’t do, and what you can decide.',
    guardianIntro: 'As the custodial parent you decide this for your child. Please take a moment to read it.',
    yourChild: 'your child',
    sections: [
      [
        'What we offer',
        'Nurses, physicians and counsellors answer your questions by chat and by video. They can give advice, write prescriptions and refer you to somebody near you.',
      ],
      [
        'What virtual care can’t do',
        'Nobody can examine you through a phone. If we think that you should be seen in person, we tell you. In an emergency, call 911 or go to the nearest hospital.',
      ],
      [
        'Who sees your information',
        'Only the people who care for you. Your employer pays for the service but never learns who uses it, or for what.',
      ],
      ['How we keep it', 'Your health record is encrypted and stays in Canada. You can ask for a copy at any time.'],
      [
        'You can change your mind',
        'You can withdraw this consent whenever you like. Write to us, and we close your account.',
      ],
    ] satisfies Section[],
    more: `More in our ${link('privacy policy', '/ca/web/en/privacy/')}.`,
  },
  fr: {
    title: 'Consentement aux soins virtuels',
    guardianTitle: (child: string) => `Consentement aux soins virtuels pour ${child}`,
    intro:
      'Veuillez prendre un moment pour lire ce document. Il dit ce que nous faisons, ce que nous ne faisons pas et ce que vous pouvez décider.',
    guardianIntro:
      'En tant que parent ayant la garde, vous en décidez pour votre enfant. Veuillez prendre un moment pour lire ce document.',
    yourChild: 'votre enfant',
    sections: [
      [
        'Ce que nous offrons',
        'Des infirmières, des médecins et des conseillers répondent à vos questions par messages et par vidéo. Ils peuvent vous conseiller, prescrire un traitement et vous diriger vers quelqu’un près de chez vous.',
      ],
      [
        'Ce que les soins virtuels ne peuvent pas faire',
        'Personne ne peut vous examiner à travers un téléphone. Si nous pensons que vous devez voir quelqu’un en personne, nous vous le disons. En cas d’urgence, composez le 911 ou rendez-vous à l’hôpital le plus proche.',
      ],
      [
        'Qui voit vos renseignements',
        'Seulement les personnes qui vous soignent. Votre employeur paie le service, mais n’apprend jamais qui l’utilise, ni pourquoi.',
      ],
      [
        'Comment nous les gardons',
        'Votre dossier de santé est chiffré et reste au Canada. Vous pouvez en demander une copie en tout temps.',
      ],
      [
        'Vous pouvez changer d’avis',
        'Vous pouvez retirer ce consentement quand vous le voulez. Écrivez-nous et nous fermerons votre compte.',
      ],
    ] satisfies Section[],
    more: `Pour en savoir plus : notre ${link('politique de confidentialité', '/ca/web/fr/politique-de-confidentialite/')}.`,
  },
};

/** Tells the app the page's height, which the app gives to the frame. */
const tellHeight = `<script>
  const tell = () => parent.postMessage(JSON.stringify({ topic: 'rnaw', height: document.documentElement.offsetHeight }), '*');
  if (parent !== window) for (const event of ['load', 'resize']) addEventListener(event, tell);
</script>`;

/** Real phones give the page the app's colours. Elsewhere the page asks the simulated phone, or else the browser. */
const takeColours = `<script>
  const { colorScheme } = parent.simulatedPhone?.settings ?? {};
  const isDark = colorScheme ? colorScheme === 'dark' : matchMedia('(prefers-color-scheme: dark)').matches;
  document.documentElement.classList.toggle('dark', isDark);
</script>`;

/** The consent document, for the member or for a child. Only some regions send the child's name. */
export function consentDocument(locale: 'en' | 'fr', isForChild: boolean, childName = ''): string {
  const { title, guardianTitle, intro, guardianIntro, sections, more, yourChild } = documents[locale];
  const heading = isForChild ? guardianTitle(escapeHtml(childName.trim() || yourChild)) : title;
  const content = [
    // The app adds the margin around these pages.
    `<style>
  body { padding: 0 }
  .dark { color-scheme: dark }
  .dark body { color: #FFEFE2; background: #212020 }
</style>${takeColours}<h1>${heading}</h1><p>${isForChild ? guardianIntro : intro}</p>`,
    ...sections.map(([name, text]) => `<h2>${name}</h2><p>${text}</p>`),
    `<p>${more}</p>${tellHeight}`,
  ];
  return page(title, content.join('\n'), { locale });
}
