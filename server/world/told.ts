interface Told {
  topic: string;
  data: object;
}

/** What was told on the platform's live topics. */
const told: Told[] = [];

/** Tells everybody who listens to a topic, such as "/queue/public/scanCodeAssemblingProduce/7001". */
export const tell = (topic: string, data: object): void => void told.push({ topic, data });

/** Gives at each call what was told on a topic since the last one. */
export function hear(topic: string): () => object[] {
  let heard = told.length;
  return () => {
    const news = told.slice(heard).filter((each) => each.topic === topic);
    heard = told.length;
    return news.map(({ data }) => data);
  };
}
