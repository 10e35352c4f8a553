import { isNo, isYes } from '@/core/flags';
import type { Call } from '@/api/endpoint';
import { REJECT } from '@/components/page/approvalRows';
import { type BusinessFlags, getBtnBusAuth, switchPoints } from '@/components/page/permissions';
import { type Approval, approval } from './ask';
import { toRow } from './facts';
import { type ApprovalStates, type Fact, type Kind, type Tab, valueOf } from './kind';
import type { Operation, Page } from './operation';
import { stateSaid, tabCalled, valueFor } from './standing';
import { approving, cancelling, deleting, submitting } from './usual';

type Step = 'submit' | 'cancel' | 'approve' | 'remove';

/** Settings that the kinds of a whole department can share. */
export interface ApprovalRules {
  /** An approver can also send a document back to its author. */
  canReject?: boolean;
  /** How a step differs from the usual one, or `all` of them do: permission, question, whether the detail stays open. */
  steps?: Partial<Record<Step | 'all', Partial<Omit<Operation<any>, 'send'>>>>;
}

const switching = { point: switchPoints };

/** For `steps`: the permission to start and stop documents is also that to submit, cancel and approve them. */
export const bySwitch = { submit: switching, cancel: switching, approve: switching } as const;

/** `bySwitch`, with other words for the question before a submission. */
export const confirmedBySwitch = { ...bySwitch, submit: { ...switching, ask: '您确认提交吗' } } as const;

/** For `steps.remove`: only documents that the server marks can be deleted. Usually all but those that it forbids can be. */
export const onceSigned = { allows: ({ deleteSign }: Deletable): boolean => isYes(deleteSign) };

interface Deletable {
  deleteSign?: boolean;
}

/** A decision with the state to which it moves the document. */
export interface Verdict<State> extends Approval {
  next: State | typeof REJECT;
}

type UsualSteps<Doc> = Partial<Record<Step | 'edit', Operation<Doc>>>;

/** What a field can hold, as a text. */
type TextIn<Doc, Name extends keyof Doc> = `${Extract<Doc[Name], string | number>}`;

interface ApprovedKind<Doc, Name extends keyof Doc & string, State extends string, Decided extends State>
  extends Omit<Kind<Doc>, 'stateName' | 'stateOf' | 'states' | 'otherStates'>, ApprovalRules {
  stateName?: Name;
  stateOf?: (doc: Doc) => State | undefined;
  /** `entered` are the states in which a document waits for its author: if left out, WAIT_SUBMIT and ALREADY_REJECT. */
  states: ApprovalStates<Decided> & { entered?: readonly NoInfer<State>[] };
  edit?: Operation<Doc>;
  submit?: (doc: Doc, page: Page) => Call;
  cancel?: (doc: Doc, page: Page) => Call;
  approve?: (doc: Doc, verdict: Verdict<Decided>, page: Page) => Call;
  remove?: (doc: Doc, page: Page) => Call;
  /** The operations in further states, or in these states if they differ from the usual ones. */
  operations?: (usual: UsualSteps<Doc>) => Partial<Record<NoInfer<State>, readonly (Operation<Doc> | undefined)[]>>;
}

/**
 * A kind whose documents are entered, submitted and approved. It names a request for each step; buttons, permissions, questions and
 * verdicts are the usual ones. A step without a request isn't offered.
 */
export function approvedKind<
  Doc extends object,
  Name extends keyof Doc & string,
  State extends string = TextIn<Doc, Name>,
  Decided extends State = State,
>(given: ApprovedKind<Doc, Name, State, Decided>): Kind<Doc> {
  const { canReject, steps = {}, edit, submit, cancel, approve, remove, operations, ...kind } = given;
  const { states } = kind;
  const { waiting, passed, failed, entered = ['WAIT_SUBMIT', REJECT] } = states;
  const next = { Already_Ratify: passed, Already_Fail: failed, [REJECT]: REJECT } as const;
  const flags = (doc: Doc) => getBtnBusAuth(doc as BusinessFlags);
  const usual: UsualSteps<Doc> = {
    edit,
    submit: submit && {
      ...submitting,
      title: '提交',
      ask: '您确定提交吗?',
      ...steps.all,
      ...steps.submit,
      send: (doc, _answer, page) => submit(doc, page),
    },
    cancel: cancel && {
      ...cancelling,
      title: '取消',
      allows: (doc) => (stateOf(doc) ?? waiting) !== waiting || !flags(doc).cancelDisabled,
      ...steps.all,
      ...steps.cancel,
      send: (doc, _answer, page) => cancel(doc, page),
    },
    approve: approve && {
      ...approving,
      title: '审批',
      ask: () => approval({ canReject }),
      ...steps.all,
      ...steps.approve,
      send: (doc, verdict: Approval, page) => approve(doc, { ...verdict, next: next[verdict.result] }, page),
    },
    remove: remove && {
      ...deleting,
      title: '删除',
      allows: (doc) => !isNo((doc as Deletable).deleteSign),
      ...steps.all,
      ...steps.remove,
      send: (doc, _answer, page) => remove(doc, page),
    },
  };
  const offered: Partial<Record<string, readonly (Operation<Doc> | undefined)[]>> = {
    ...Object.fromEntries(entered.map((each) => [each, [usual.cancel, edit, usual.submit]])),
    [waiting]: [usual.cancel, usual.approve],
    [failed]: [usual.remove],
    ...operations?.(usual),
  };
  const otherStates = Object.keys(offered);
  /** The state of a document. Undefined, too, if it names one that this kind doesn't know: then its tab tells. */
  const stateOf = (doc: Doc): string | undefined => valueFor({ ...kind, otherStates }, stateSaid(kind, doc));
  /** A tab of one state offers what is done in that state. Under 全部 each document has its own. */
  const offeredIn = (tab: Tab<Doc>) => (doc: Doc) => {
    const [shown, own] = [valueOf(tab), stateOf(doc)];
    // The user has decided already, and others still have to.
    if (own === waiting && shown !== waiting && [states.above, passed, failed].some((decided) => decided === shown)) return [];
    // A document whose state has no tab is drawn under another one, with the operations of its own state.
    return ((!own || tabCalled(kind, own) ? offered[shown] : undefined) ?? offered[own ?? ''] ?? []).filter((each) => each !== undefined);
  };
  /** Tells a card whose document was sent back from the others in its tab, which were never submitted. Details have a `StateRow`. */
  const factsIn = (tab: Tab<Doc>) => (doc: Doc, page: Page) => {
    const facts = tab.facts?.(doc, page) ?? [];
    const isPlain = page.isDetail || stateSaid(kind, doc) !== REJECT || valueOf(tab) === REJECT;
    return isPlain || facts.some((fact) => toRow(fact).label === '状态') ? facts : [...facts, ['状态', '已驳回'] satisfies Fact];
  };
  return {
    ...kind,
    otherStates,
    tabs: kind.tabs.map((tab) => ({ ...tab, facts: factsIn(tab), operations: tab.operations ?? offeredIn(tab) })),
  };
}
