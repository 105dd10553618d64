/** In browsers, the path is a URL that the page has created for the file, and the form needs the file's content. */
export const pathToFile = async (path: string) => (await fetch(path)).blob();
