/** Makes a screen reader say a text after its current sentence. It has no other effect. */
export type Announce = (text: string) => void;
