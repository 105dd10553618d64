import type { onboarding as en } from '../en/onboarding';
import type { Texts } from '../texts';

/** Texts of the first screen, and the titles of some that the navigation needs at once. */
export const onboarding: Texts<typeof en> = {
  WelcomeScreen: {
    title: 'Bienvenue chez {{productName}}',
    subtitle: 'Votre santé et votre bien-être passent avant tout.\nNous sommes là pour vous aider.',
    slide0Header: 'Bienvenue chez {{productName}}',
    slide0Text: 'Votre santé et votre bien-être passent avant tout.\nNous sommes là pour vous aider.',
    signUp: 'Créer votre compte',
    logIn: 'Connexion',
    downloadApp: 'Télécharger l’application',
    errorTitle: 'Oups, quelque chose a mal tourné.',
    errorSubtitle: 'Veuillez réessayer.',
  },
  GeolocationScreen: {
    title: 'Emplacement',
    infoText:
      'Nous devons connaître votre emplacement général pour vous mettre en contact avec les bons professionnels et vous aider à trouver des cliniques et des pharmacies à proximité.',
    shareMyLocationButton: 'Continuer',
    locationPermissionsSkippedTitle: 'Autoriser {{productName}} à utiliser votre emplacement',
    locationPermissionsSkippedText: 'Nous pouvons donc vous connecter avec les professionnels dans votre région',
    locationPermissionsUnavailableTitle: "Votre emplacement n'est pas disponible",
    locationPermissionsUnavailableText: "Veuillez vérifier vos paramètres d'autorisations",
    locationPermissionsDisabledTitle: 'Activer les paramètres de localisation',
    locationPermissionsDisabledText: 'Nous pouvons donc vous connecter avec les professionnels dans votre région',
  },
  GeolocationServiceScreen: {
    title: 'Emplacement',
    infoText:
      'Nous devons connaître votre emplacement général pour vous mettre en contact avec les bons professionnels et vous aider à trouver des cliniques et des pharmacies à proximité.',
    activateLocationServiceButton: 'Activer le service de localisation',
    locationPermissionsSkippedTitle: 'Autoriser {{productName}} à utiliser votre emplacement',
    locationPermissionsDisabledTitle: 'Activer les paramètres de localisation',
    locationPermissionsDisabledText: 'Nous pouvons donc vous connecter avec les professionnels dans votre région',
  },
  LockScreen: {
    title: 'Bon retour parmi nous',
    subtitle: 'Déverrouillez l’application avec Face ID ou Touch ID.',
  },
  UnsupportedVersion: {
    title: 'Mise à jour disponible',
    message:
      'Nous ne prenons plus en charge cette version de l’application. Veuillez installer la dernière version pour profiter de nouvelles fonctionnalités!',
    gotoStore: 'Obtenir la mise à jour',
  },
  CoverageScreen: {
    title: 'Votre couverture',
    activeHeader: 'Votre couverture vous est offerte par\u00a0:',
    inactiveHeader: 'Couvertures inactives',
    addCoverageButton: 'Ajouter une couverture',
    addCoverageDescription: 'Ajoutez une couverture pour débloquer plus de services',
  },
};
