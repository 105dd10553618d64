/** A member of the care team. Core data and bookings use the numeric id, conversations the chat user. */
export type Practitioner = {
  id: number;
  /** The id in the schedule. */
  emrId: number;
  chatUserId: string;
  givenName: string;
  familyName: string;
  /** A key that the app translates. */
  specialty: string;
  picture: string;
};

const COLORS = ['#DD7146', '#BA0C2F', '#103767', '#21A67E', '#857338', '#004C6C'];

/**
 * The initials on a colour, as a data URL, because the app loads pictures only over https, which the sandbox doesn't
 * have.
 */
export function portrait(givenName: string, familyName: string, color: string | undefined): string {
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><rect width="96" height="96" fill="${color}"/>` +
    `<text x="48" y="61" text-anchor="middle" font-family="Georgia, serif" font-size="36" fill="#FFFCFA">` +
    `${givenName[0]}${familyName[0]}</text></svg>`;
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;
}

export const createCareTeam = (): Practitioner[] =>
  [
    ['Hélène', 'Marchand', 'Nurse Practitioner'],
    ['Daniel', 'Okoye', 'Family Physician'],
    ['Priya', 'Raman', 'Psychotherapist'],
    ['Marc-André', 'Dubois', 'Psychotherapist'],
    ['Fiona', 'Campbell', 'Registered Dietitian'],
    ['Youssef', 'Haddad', 'Psychotherapist'],
  ].map(([givenName = '', familyName = '', specialty = ''], index) => ({
    id: 501 + index,
    emrId: 71 + index,
    chatUserId: `u-nurse-${501 + index}`,
    givenName,
    familyName,
    specialty,
    picture: portrait(givenName, familyName, COLORS[index]),
  }));
