import { firstFilled } from './firstFilled';

type Tree<Node> = Node[] | null | undefined;

/** Servers and pickers hold the children of an entry under one of two names. */
export function childrenOf<Node extends object>(node: Node): Node[] {
  const { children, childList } = node as { children?: Tree<Node>; childList?: Tree<Node> };
  return firstFilled(children, childList);
}

/** An entry that can be chosen. */
interface Choice {
  value?: unknown;
}

/** Codes arrive as numbers from one method and as texts from another; so do some ids, as `Id` says. */
export const isSame = (one: unknown, other: unknown): boolean => String(one) === String(other);

/** Whether a field of this name holds an id or a number. */
export const isIdentity = (name: string): boolean => /(^id|Id|No)$/.test(name);

/** What tells a row from all others: its ids and numbers. The numbers of its pieces are a list, which changes with each of them. */
export const identityOf = (row: object): string =>
  Object.entries(row)
    .flatMap(([name, id]) => (isIdentity(name) && !Array.isArray(id) ? [String(id)] : []))
    .join(' ');

/** All entries in tree order, each parent before its children. */
export const getFlatData = <Node extends object>(tree: Tree<Node>): Node[] =>
  (tree ?? []).flatMap((node) => [node, ...getFlatData(childrenOf(node))]);

interface TreeOptions {
  /** The field, or fields, that name an entry. */
  label?: string | string[];
  id?: string;
  pid?: string;
}

/** Makes a tree of a flat list, whose records get `label` and `children`. One whose parent is not in the list is a root. */
export function getTreeData<Row extends object>(
  list: Row[] | null | undefined,
  options: TreeOptions = {},
): (Row & { label: string; children?: Row[] })[] {
  const { label = 'title', id = 'id', pid = 'parentId' } = options;
  const nodes = (list ?? []) as (Row & Record<string, any> & { label: string; children?: Row[] })[];
  for (const node of nodes) {
    delete node.children;
    node.label = Array.isArray(label) ? label.map((name) => node[name]).join(' ') : node[label];
  }
  const byId = new Map(nodes.map((node) => [String(node[id]), node]));
  return nodes.filter((node) => {
    const parent = byId.get(String(node[pid]));
    if (parent) (parent.children ??= []).push(node);
    return !parent;
  });
}

/** The entries from the top down to the one with that id; none when it is not in the tree. */
export function getCascaderValue<Node extends Choice>(tree: Tree<Node>, id: unknown): Node[] {
  for (const node of tree ?? []) {
    if (isSame(node.value, id)) return [node];
    const path = getCascaderValue(childrenOf(node), id);
    if (path.length) return [node, ...path];
  }
  return [];
}

/** The entries along a path of values, as far as the tree has them. */
export function getCascaderData<Node extends Choice>(values: unknown[] | null | undefined, tree: Tree<Node>): Node[] {
  const [value, ...rest] = values ?? [];
  const node = (tree ?? []).find((candidate) => isSame(candidate.value, value));
  return node ? [node, ...getCascaderData(rest, childrenOf(node))] : [];
}

const valueOf = (entry: unknown): unknown => (typeof entry === 'object' && entry ? (entry as Choice).value : entry);

/** The path to a choice. `chosen` is the whole path or its last entry, as entries or as their values. */
export const findPath = <Node extends Choice>(tree: Tree<Node>, chosen: unknown): Node[] =>
  Array.isArray(chosen) ? getCascaderData(chosen.map(valueOf), tree) : getCascaderValue(tree, valueOf(chosen));

const depth = (node: object): number => 1 + Math.max(0, ...childrenOf(node).map(depth));

/** The number of levels from the entry with that id downwards, including its own; 0 if it is not in the tree. */
export function getTreeDeepById<Node extends Choice>(tree: Tree<Node>, id: unknown): number {
  const node = getCascaderValue(tree, id).at(-1);
  return node ? depth(node) : 0;
}
