/** A list of functions that are called when something happens. */
export function createListeners<News>() {
  const listeners = new Set<(news: News) => void>();
  return {
    add(listener: (news: News) => void): () => void {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    tell(news: News): void {
      for (const listener of [...listeners]) listener(news);
    },
  };
}
