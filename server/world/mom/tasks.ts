import type { TaskCount } from '@/api/records/mom/home';
import { people } from '../staff';

/** Counts the waiting tasks of the user with this login name. */
type Counter = (userName: string) => number;

const counters = new Map<string, Counter>();

/**
 * Registers how one type of tasks is counted, by its name in the menu. The home of manufacturing shows the counts of open tasks. When
 * records change, everybody with an open home gets the new count within a second.
 */
export const countTasks = (name: string, counter: Counter): void => void counters.set(name, counter);

/** The number of open tasks of these types, or of all types. Types without a counter have none. */
export const openTasks = (userName: string, names = [...counters.keys()]) =>
  names.map((name) => ({ name, values: counters.get(name)?.(userName) ?? 0 }));

/** Watches a user's tasks. The returned function gives the counts that have changed since its last call. */
export function taskChanges(userAccountId: string): () => TaskCount[] {
  const { userName = '' } = people.find((person) => person.userAccountId === userAccountId) ?? {};
  let known = openTasks(userName);
  return () => {
    const last = new Map(known.map(({ name, values }) => [name, values]));
    known = openTasks(userName);
    return known.flatMap(({ name, values }) => (values === last.get(name) ? [] : [{ name, values: values - (last.get(name) ?? 0) }]));
  };
}
