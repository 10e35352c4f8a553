import type { Call } from '@/api/endpoint';

/** Keeps facts of the row that never change, and that the answer may leave out. The others `withRow` keeps until something has changed. */
export const knowing = <Doc extends object>(
  opened: Doc,
  names: readonly (keyof Doc)[],
  { method, body }: Call<Doc | undefined>,
): Call<Doc | undefined> => ({
  method: Object.assign(
    async (asked: object) => {
      const found = await method(asked);
      const known = Object.fromEntries(names.flatMap((name) => (opened[name] === undefined ? [] : [[name, opened[name]]])));
      return found && { ...(known as Partial<Doc>), ...found };
    },
    { path: method.path },
  ),
  body,
});
