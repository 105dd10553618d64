/** Has a screen reader say something as soon as it has finished its sentence. Nobody else notices. */
export type Announce = (text: string) => void;
