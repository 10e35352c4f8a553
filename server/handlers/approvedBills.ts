import { approver, askFor, decide, hasCourse, recall, tellAsked, withhold } from '../world/approvals';
import { dateTime, daysAgo } from '../world/dates';
import { isAuditState } from './approvedKinds/auditStates';
import { type KindName, kindOf, withCourse } from './approvedKinds/kind';
import { type Body, refuse } from './handler';

interface Course<Row> {
  rows: Row[];
  /** The fields of a bill that hold its id, its number and its state. */
  id: keyof Row & string;
  billNo: keyof Row & string;
  state: keyof Row & string;
  states: { entered: string; waiting: string; passed: string; failed: string };
  /** The kind of the bills, under which approvals and notices list them. A table may hold several kinds. */
  kind: KindName<Row> | KindName<Row>[];
}

/** The verdicts that are stored for the states "passed" and "failed". */
const verdicts = { passed: 'Already_Ratify', failed: 'Already_Fail' } as const;

/** The states of bills that are approved. An operation that doesn't fit a bill's state is refused. */
export function approvedBills<Row extends Body>({ rows, id, billNo, state, states, kind }: Course<Row>) {
  const { entered, waiting, passed, failed } = states;
  // A misspelt state would take its bills out of every list.
  const strange = Object.values(states).find((each) => each && !isAuditState(each) && !rows.some((row) => row[state] === each));
  if (strange)
    throw new Error(`"${strange}" is no state of ${[kind].flat()[0]!.name}: no bill is in it, and auditStates.ts doesn't know it`);
  const means = { [entered]: 'Wait_Submit', [waiting]: 'Wait_Audit', [passed]: 'Already_Ratify', [failed]: 'Already_Fail' } as const;
  for (const each of [kind].flat())
    withCourse.push(kindOf({ ...each, means: { ...means, ...each.means } }, { rows: each.current ?? (() => rows), id, billNo, state }));
  const numberOf = (row: Row): string => String(row[billNo]);
  const find = (given: unknown): Row => rows.find((row) => String(row[id]) === String(given)) ?? refuse('单据不存在或已被删除');
  const isEntered = (row: Row): boolean => [entered, 'ALREADY_REJECT'].includes(row[state]);
  /** Moves all bills to the next state. If one of them is no longer in the right state, none is moved. */
  const move = (ids: unknown, allows: (row: Row) => boolean, next: string, then: (row: Row) => void = () => {}): void => {
    const moved = [ids].flat().map(find);
    if (!moved.length || !moved.every(allows)) refuse('单据状态已变更，请刷新后重试');
    for (const row of moved) {
      // Failed bills can be deleted.
      Object.assign(row, { [state]: next }, next === failed && { deleteSign: true });
      then(row);
    }
  };
  const cancelIf = (allows: (row: Row) => boolean) => (ids: unknown) =>
    move(
      ids,
      (row) => allows(row) && row['isStart'] !== false,
      failed,
      (row) => recall(numberOf(row)),
    );
  for (const row of rows) {
    tellAsked(row, numberOf(row));
    if (row[state] === entered) withhold(numberOf(row));
    const isPassed = row[state] === passed;
    if ((isPassed || row[state] === failed) && !hasCourse(numberOf(row)))
      decide(numberOf(row), approver, isPassed ? verdicts.passed : verdicts.failed, daysAgo(1));
    if (row[state] === 'ALREADY_REJECT') decide(numberOf(row), approver, row[state], daysAgo(1), '请核对后重新提交');
  }
  return {
    find,
    /** Adds a new bill, which its author still has to submit. */
    add: (row: Row): void => {
      rows.unshift(Object.assign(row, { [state]: entered, createDate: dateTime() }));
      withhold(numberOf(row));
      tellAsked(row, numberOf(row));
    },
    /** Changes a bill. `isAudit` is ignored: clients send it back, but only the server decides who may approve. */
    change: ({ isAudit: _isAudit, ...changed }: Body): void => {
      const row = find(changed[id]);
      if (!isEntered(row)) refuse('单据状态已变更，请刷新后重试');
      Object.assign(row, changed, { [state]: row[state] });
    },
    submit: (ids: unknown): void => move(ids, isEntered, waiting, (row) => askFor(numberOf(row), row['approvalUserId'])),
    /** Approves or refuses bills. `next` is the state that the client sends. */
    decide: (ids: unknown, next: string, userName: string, remark = ''): void =>
      move(
        ids,
        (row) => row[state] === waiting && row['isAudit'] !== false,
        next,
        (row) => {
          const verdict = next === passed ? verdicts.passed : next === failed ? verdicts.failed : next;
          decide(numberOf(row), userName, verdict, new Date(), remark);
        },
      ),
    /** Cancels bills that nobody has decided on. */
    cancel: cancelIf((row) => isEntered(row) || row[state] === waiting),
    /** Cancels bills that may be approved already, for kinds whose screens offer that. */
    revoke: cancelIf((row) => row[state] !== failed),
    remove: (ids: unknown): void => {
      for (const row of [ids].flat().map(find)) {
        if (row[state] !== failed || row['deleteSign'] === false) refuse('该单据不能删除');
        rows.splice(rows.indexOf(row), 1);
      }
    },
  };
}
