/** A list of those who want to hear of one thing. */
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
