import type { Texts } from '../../I18n/texts';
import type { en } from './en';

/** The incoming video call, the call itself and the specialties shown under a caller's name. */
export const fr: Texts<typeof en> = {
  IncomingCallScreen: {
    title: 'Appel vidéo entrant...',
    body: 'Cette consultation est privée et sécurisée',
    cancel: 'Décliner',
    answer: 'Accepter',
    permissionToConnect:
      'Vous devez autoriser l’accès à votre microphone et à votre caméra pour vous connecter à la consultation virtuelle. Allez dans les paramètres de l’application pour activer ces autorisations.',
    permissionCTA: 'Aller aux paramètres',
    bluetoothConnectDisclaimer:
      'Vous devez activer l’autorisation Bluetooth dans les paramètres de l’application pour utiliser des écouteurs sans fil pendant l’appel vidéo.',
    bluetoothConnectDisclaimerCta: 'OK',
  },
  VideoCallScreen: {
    title: 'Appel vidéo',
    mute: 'Couper votre microphone',
    unmute: 'Réactiver votre microphone',
    switchCamera: 'Changer de caméra',
    hangUp: 'Raccrocher',
    showControls: 'Afficher les commandes',
    packetLossTitle: 'Problèmes de connexion',
    packetLossBody: "Vous pourriez avoir de la difficulté à voir ou à entendre le membre de l'équipe de soins",
  },
  Specialties: {
    'Medical Assistant': 'Assistant(e) médical(e)',
    'Occupational Therapist': 'Ergothérapeute',
    'Care Coordinator': 'Coordinateur de soin',
    'Family Physician': 'Médecin de famille',
    Surgeon: 'Chirurgien',
    'Nurse Clinician': 'Infirmière clinicienne',
    'Work & Life Coach': 'Coach de vie et travail',
    Psychologist: 'Psychologue',
    Psychotherapist: 'Psychothérapeute',
    Nutritionist: 'Nutritionniste',
    'Sports Health & fitness': 'Santé et remise en forme',
    'Clean eating & plant-based diets': 'Régime alimentaire sain et végétal',
    'Child Health & Pregnancy': "Santé de l'enfant et grossesse",
    'Registered Dietitian': 'Diététiste',
    'Nurse Practitioner': 'Infirmière praticienne',
  },
};
