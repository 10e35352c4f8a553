import type { Call } from '@/api/endpoint';

/** Answers may leave out what stood in the row that was opened: these facts of it stay. */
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
