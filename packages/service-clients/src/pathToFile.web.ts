/** A browser puts the file's content into the form; its path is one that the page itself has made. */
export const pathToFile = async (path: string) => (await fetch(path)).blob();
