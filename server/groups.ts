import { api } from '@/api/index';
import { vodidiCommercial } from '@/api/vodidiCommercial';

/** The client's own API groups: the paths and the types of all methods are read from there. */
const groups = { ...api, vodidiCommercial };
export type Groups = typeof groups;

type Tree = { [name: string]: Tree } & { path?: string };

/** Gives each method that `table` names to `visit`: its path, its name as "group.method", and what the table has for it. */
export function eachMethod(table: object, visit: (path: string, name: string, entry: unknown) => void): void {
  const walk = (entries: object, members: Tree, above: string): void => {
    for (const [name, entry] of Object.entries(entries)) {
      const member = members[name]!;
      if (typeof entry === 'function') visit(member.path!.replace(/^\//, ''), above + name, entry);
      else walk(entry as object, member, `${above}${name}.`);
    }
  };
  walk(table, groups as unknown as Tree, '');
}

const names = new Map<string, string>();
eachMethod(groups, (path, name) => names.set(path, name));

/** The method's path in an address, which begins with the service that answers: "api", "ai" or "files". */
export const pathIn = (pathname: string): string => pathname.replace(/^\/[^/]*\/+/, '');

/** What the client calls the method at an address; nothing when it has none there. */
export const methodAt = (pathname: string): string | undefined => names.get(pathIn(pathname));
