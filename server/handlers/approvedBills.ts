import { approver, askFor, decide, hasCourse, recall, tellAsked, withhold } from '../world/approvals';
import { dateTime, daysAgo } from '../world/dates';
import { type KindName, kindOf, withCourse } from './approvedKinds/kind';
import { type Body, refuse } from './handler';

interface Course<Row> {
  rows: Row[];
  /** By which clients name a bill, its number, and where its state stands. */
  id: keyof Row & string;
  billNo: keyof Row & string;
  state: keyof Row & string;
  states: { entered: string; waiting: string; passed: string; failed: string };
  /** By which notices and the lists of approvals find its bills, or several that stand among these rows. */
  kind: KindName<Row> | KindName<Row>[];
}

/** What approvers say, by the states to which the steps move a bill. */
const verdicts = { passed: 'Already_Ratify', failed: 'Already_Fail' } as const;

/** The course of bills that are approved, as the server sees to it: what a bill's state doesn't allow is refused. */
export function approvedBills<Row extends Body>({ rows, id, billNo, state, states, kind }: Course<Row>) {
  const { entered, waiting, passed, failed } = states;
  const means = { [entered]: 'Wait_Submit', [waiting]: 'Wait_Audit', [passed]: 'Already_Ratify', [failed]: 'Already_Fail' } as const;
  for (const each of [kind].flat())
    withCourse.push(kindOf({ ...each, means: { ...means, ...each.means } }, { rows: each.current ?? (() => rows), id, billNo, state }));
  const numberOf = (row: Row): string => String(row[billNo]);
  const find = (given: unknown): Row => rows.find((row) => String(row[id]) === String(given)) ?? refuse('单据不存在或已被删除');
  const isEntered = (row: Row): boolean => [entered, 'ALREADY_REJECT'].includes(row[state]);
  /** Each of them, or none: one that has moved on stops the others. */
  const move = (ids: unknown, allows: (row: Row) => boolean, next: string, then: (row: Row) => void = () => {}): void => {
    const moved = [ids].flat().map(find);
    if (!moved.length || !moved.every(allows)) refuse('单据状态已变更，请刷新后重试');
    for (const row of moved) {
      // What has come to nothing can be deleted.
      Object.assign(row, { [state]: next }, next === failed && { deleteSign: true });
      then(row);
    }
  };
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
    /** A new bill waits for its author. */
    add: (row: Row): void => {
      rows.unshift(Object.assign(row, { [state]: entered, createDate: dateTime() }));
      withhold(numberOf(row));
      tellAsked(row, numberOf(row));
    },
    /** Clients may send all that they were shown: who is asked isn't theirs to say. */
    change: ({ isAudit: _isAudit, ...changed }: Body): void => {
      const row = find(changed[id]);
      if (!isEntered(row)) refuse('单据状态已变更，请刷新后重试');
      Object.assign(row, changed, { [state]: row[state] });
    },
    submit: (ids: unknown): void => move(ids, isEntered, waiting, (row) => askFor(numberOf(row))),
    /** `next` is what the client sends: the state to which the verdict leads. */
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
    cancel: (ids: unknown): void =>
      move(
        ids,
        (row) => row[state] !== failed && row['isStart'] !== false,
        failed,
        (row) => recall(numberOf(row)),
      ),
    remove: (ids: unknown): void => {
      for (const row of [ids].flat().map(find)) {
        if (row[state] !== failed || row['deleteSign'] === false) refuse('该单据不能删除');
        rows.splice(rows.indexOf(row), 1);
      }
    },
  };
}
