import type { RouteParams } from '@/components/page/pageProps';
import { type Kind, type Tab, valueOf } from './kind';

/** How a detail was opened. If several kinds share the screen, the document itself may tell of which kind it is. */
export interface Opened<Doc> {
  kind: Kind<Doc>;
  kinds?: readonly Kind<Doc>[];
  route: RouteParams;
}

export interface Standing<Doc> {
  kind: Kind<Doc>;
  tab: Tab<Doc>;
  /** What has told the tab. If nothing does, the document is drawn in the first one. */
  toldBy?: 'document' | 'route';
}

/** Approvals and work tasks only name a document. A list opens it with its row. */
export const isOnlyNamed = ({ _sourceType }: RouteParams): boolean => _sourceType === 'approval' || _sourceType === 'workTasks';

export const tabCalled = <Doc>({ tabs }: Pick<Kind<Doc>, 'tabs'>, value: unknown): Tab<Doc> | undefined =>
  tabs.find((tab) => valueOf(tab) === value);

/** The states that the documents of a tab name. */
const statesIn = (tab: Tab<any>): string[] =>
  (tab.holds ?? valueOf(tab).split(',')).filter((state) => !['', 'all', 'total'].includes(state));

/** The state that a document names. */
export function stateSaid<Doc>({ stateOf, stateName }: Pick<Kind<Doc>, 'stateOf' | 'stateName'>, doc: Doc): string | undefined {
  const state: unknown = stateOf ? stateOf(doc) : doc[stateName as keyof Doc];
  return state ? String(state) : undefined;
}

/**
 * The value of the tab that holds a state: where several do, that of the one called `opened`. A state without a tab stands for itself,
 * if anything can be done in it.
 */
export function valueFor<Doc>(kind: Pick<Kind<Doc>, 'tabs' | 'otherStates'>, state?: string, opened?: unknown): string | undefined {
  if (!state) return undefined;
  const holding = kind.tabs.filter((each) => statesIn(each).includes(state));
  const tab = tabCalled({ tabs: holding }, opened) ?? holding[0] ?? tabCalled(kind, state);
  return tab ? valueOf(tab) : kind.otherStates?.find((other) => other === state);
}

/**
 * The usual rule: a document stands in the tab that holds the state which it says; if it says none, where its route puts it. Approvals
 * and tasks say how far the user's own part is, which may be over before the document moves on.
 */
function usualValue<Doc>(kind: Kind<Doc>, route: RouteParams, doc: Doc | undefined): string | undefined {
  const { auditState = '', _status, tabValue } = route;
  const isNamed = isOnlyNamed(route);
  if (!isNamed && (kind.keepsTab ?? tabCalled(kind, tabValue)?.keepsTab) && tabValue) return tabValue;
  const said = doc && valueFor(kind, stateSaid(kind, doc), tabValue);
  if (!isNamed || !kind.states) return said ?? tabValue;
  const { waiting, passed, failed, above = passed } = kind.states;
  const decided: Record<string, string> = { Wait_Audit: waiting, Wait_Up_Audit: above, Already_Ratify: passed, Already_Fail: failed };
  const state = said ?? valueFor(kind, _status);
  return (!state || state === waiting ? decided[auditState] : undefined) ?? state ?? tabValue;
}

/** Where a document stands. Before it has been read, its route alone tells. */
export function standingOf<Doc extends object>({ kind: opened, kinds, route }: Opened<Doc>, doc?: Doc): Standing<Doc> {
  const kind = (doc && kinds?.find(({ subject }) => subject?.has?.(doc))) ?? opened;
  const valueBy = (by: RouteParams): string | undefined => {
    const usual = usualValue(kind, by, doc);
    return kind.tabOf ? kind.tabOf(doc ?? {}, by, usual) : usual;
  };
  const tab = tabCalled(kind, valueBy(route));
  return { kind, tab: tab ?? kind.tabs[0]!, toldBy: valueBy({}) ? 'document' : tab && 'route' };
}

/** Whether a document says that it doesn't wait for its approval any more. */
export function isDecided<Doc>(kind: Kind<Doc>, doc: Doc): boolean {
  const said = valueFor(kind, stateSaid(kind, doc));
  return Boolean(kind.states && said) && said !== kind.states?.waiting;
}

/** Whether a document says that it stands elsewhere by now than the row from which it is known: somebody was faster. */
export function hasMovedOn<Doc extends object>(opened: Opened<Doc>, listed: Doc, found: Doc): boolean {
  const [before, now] = [standingOf(opened, listed), standingOf(opened, found)];
  return before.toldBy === 'document' && now.toldBy === 'document' && before.tab !== now.tab;
}

/** A document of a tab. Servers may leave its state out, since that was asked for. `listed` is the row that it was opened from. */
export function inTab<Doc extends object>({ stateName }: Kind<Doc>, tab: Tab<Doc>, doc: Doc, listed?: Doc): Doc {
  const name = stateName as keyof Doc | undefined;
  if (!name || doc[name]) return doc;
  const states = statesIn(tab);
  const ofTab = states.length === 1 ? states[0] : states.find((state) => state === valueOf(tab));
  const known = listed?.[name] || ofTab;
  return known ? { ...doc, [name]: known } : doc;
}
