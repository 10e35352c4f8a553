import { type Paged, usualPages } from '@/api/endpoint';
import { api } from '@/api/index';
import { vodidiCommercial } from '@/api/vodidiCommercial';

/** The client's own API groups, which name the paths and types of all methods. */
const groups = { ...api, vodidiCommercial };
export type Groups = typeof groups;

type Tree = { [name: string]: Tree } & { path?: string };

/** Calls `visit` for each method in `table`, with its path, its name as "group.method", and its entry in the table. */
export function eachMethod(table: object, visit: (path: string, name: string, entry: unknown) => void): void {
  const walk = (entries: object, members: Tree, above: string): void => {
    for (const [name, entry] of Object.entries(entries)) {
      const member = members[name];
      if (!member) throw new Error(`${above}${name} is new in src/api: stop the platform, and start it again`);
      if (typeof entry === 'function') visit(member.path!.replace(/^\//, ''), above + name, entry);
      else walk(entry as object, member, `${above}${name}.`);
    }
  };
  walk(table, groups as unknown as Tree, '');
}

const names = new Map<string, string>();
const methods = new Map<string, Paged>();
eachMethod(groups, (path, name, method) => {
  names.set(path, name);
  methods.set(path, method as Paged);
});

/** The method's path in an address, which begins with the service that answers: "api", "ai" or "files". */
export const pathIn = (pathname: string): string => pathname.replace(/^\/[^/]*\/+/, '');

/** The client's name for the method at an address. Undefined if the client has none. */
export const methodAt = (pathname: string): string | undefined => names.get(pathIn(pathname));

/** The names for the number of a page. Sizes are left out, as `current` and `pageSize` would tell nothing. */
const pageNames = ['current', 'currentPage', 'pageIndex', 'currPage', 'changePage', 'pageSize'];

/** Refuses a page number under a name that the real server ignores: it would always answer with the first page. */
export function checkPages(path: string, asked: unknown): void {
  const method = methods.get(pathIn(`/api/${path}`));
  const wrong = pageNames.find((name) => asked instanceof Object && name in asked && !(method?.pageNames ?? usualPages).includes(name));
  if (method && wrong) throw `${names.get(pathIn(`/api/${path}`))} knows no ${wrong}`;
}
