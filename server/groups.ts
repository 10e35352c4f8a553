import { type Paged, usualPages } from '@/api/endpoint';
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
const methods = new Map<string, Paged>();
eachMethod(groups, (path, name, method) => {
  names.set(path, name);
  methods.set(path, method as Paged);
});

/** The method's path in an address, which begins with the service that answers: "api", "ai" or "files". */
export const pathIn = (pathname: string): string => pathname.replace(/^\/[^/]*\/+/, '');

/** What the client calls the method at an address; nothing when it has none there. */
export const methodAt = (pathname: string): string | undefined => names.get(pathIn(pathname));

/** What some method calls a page. Records have numbers and sizes of their own, so these two say nothing. */
const pageNames = ['current', 'currentPage', 'pageIndex', 'currPage', 'changePage', 'pageSize'];

/** Refuses a request whose page the server would not find under this name: it would answer with the first one each time. */
export function checkPages(path: string, asked: unknown): void {
  const method = methods.get(pathIn(`/api/${path}`));
  const wrong = pageNames.find((name) => asked instanceof Object && name in asked && !(method?.pageNames ?? usualPages).includes(name));
  if (method && wrong) throw `${names.get(pathIn(`/api/${path}`))} knows no ${wrong}`;
}
