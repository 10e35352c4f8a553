interface Told {
  topic: string;
  data: object;
}

/** The messages on the platform's live topics. */
const told: Told[] = [];

/** Sends a message to all listeners of a topic, such as "/queue/public/scanCodeAssemblingProduce/7001". */
export const tell = (topic: string, data: object): void => void told.push({ topic, data });

/** Listens to a topic. The returned function gives the messages since its last call. */
export function hear(topic: string): () => object[] {
  let heard = told.length;
  return () => {
    const news = told.slice(heard).filter((each) => each.topic === topic);
    heard = told.length;
    return news.map(({ data }) => data);
  };
}
