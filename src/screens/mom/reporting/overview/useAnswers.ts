import React from 'react';
import type { ListPhase } from '@/components/list/ListLoader';

/** The answer to one request. After a failure, the last answer stays. */
export interface Known<Answer> {
  answer?: Answer;
  phase: ListPhase;
}

type Requests = Record<string, () => Promise<unknown>>;
type Answers<Asked extends Requests> = { [Name in keyof Asked]: Known<Awaited<ReturnType<Asked[Name]>>> };

/** Sends several requests at once, each for its own part of a page. If one fails, the other parts are still updated. */
export function useAnswers<Asked extends Requests>(requests: Asked): [Answers<Asked>, () => Promise<unknown>] {
  const unasked = (): Answers<Asked> => Object.fromEntries(Object.keys(requests).map((name) => [name, { phase: 'before' }])) as never;
  const [answers, keep] = React.useState(unasked);
  const readings = React.useRef(0);
  const read = async (): Promise<unknown> => {
    const reading = (readings.current += 1);
    const tell = (name: string, news: Known<unknown>): void => {
      if (reading === readings.current) keep((last) => ({ ...last, [name]: { ...last[name], ...news } }));
    };
    const ask = ([name, send]: [string, () => Promise<unknown>]): Promise<void> =>
      send().then(
        (answer) => tell(name, { answer, phase: 'after' }),
        () => tell(name, { phase: 'error' }),
      );
    return Promise.all(Object.entries(requests).map(ask));
  };
  return [answers, read];
}
