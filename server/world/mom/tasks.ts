import type { TaskCount } from '@/api/records/mom/home';
import { people } from '../staff';

/** How many tasks of a kind wait for whoever has that login name. */
type Counter = (userName: string) => number;

const counters = new Map<string, Counter>();

/**
 * The home of manufacturing shows how many tasks of each kind are open. A subject says once how its own are counted, by their name
 * in the menu. Whatever changes its records changes the count, and everybody who has the home open is told within a second.
 */
export const countTasks = (name: string, counter: Counter): void => void counters.set(name, counter);

/** Of these kinds; of all when none are named. A kind that nobody counts has no open tasks. */
export const openTasks = (userName: string, names = [...counters.keys()]) =>
  names.map((name) => ({ name, values: counters.get(name)?.(userName) ?? 0 }));

/** Tells at each call what has changed for somebody since the last one. */
export function taskChanges(userAccountId: string): () => TaskCount[] {
  const { userName = '' } = people.find((person) => person.userAccountId === userAccountId) ?? {};
  let known = openTasks(userName);
  return () => {
    const last = new Map(known.map(({ name, values }) => [name, values]));
    known = openTasks(userName);
    return known.flatMap(({ name, values }) => (values === last.get(name) ? [] : [{ name, values: values - (last.get(name) ?? 0) }]));
  };
}
