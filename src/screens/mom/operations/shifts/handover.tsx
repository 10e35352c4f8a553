import React from 'react';
import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { Handover, HandoverState } from '@/api/records/mom/lineShifts';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { OneTick, useTicked } from '@/components/list/oneTick';
import { switchPoints } from '@/components/page/permissions';
import { form } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { buttonsOf } from '@/documents/run';
import { lineSearch } from '../../kit/search';
import { HandoverCard, HandoverChoice, HandoverRow } from './HandoverCard';

/** The buttons need a ticked record. */
const allows = ({ id }: Handover): boolean => Boolean(id);

const confirm = operation({
  point: switchPoints,
  needed: 'never',
  title: '确认',
  ask: '您确认要开始交接吗',
  allows,
  send: ({ id, lineSchedulingId }: Handover) => call(momProduction.confirm, { id, lineSchedulingId, handoverEnum: 'APPROVED' }),
});

const remove = operation({
  point: switchPoints,
  needed: 'never',
  title: '移除',
  ask: '您确认要移除该交接记录吗',
  allows,
  type: 'white',
  send: ({ id, lineSchedulingId }: Handover) => call(momProduction.removeHandover, { id, lineSchedulingId, handoverEnum: 'EXPIRED' }),
});

interface HandoverForm {
  handover?: Choice;
  otherInfo?: Choice;
}

const fieldsOf = (handover: Handover): FormField<HandoverForm>[] => [
  { type: 'control', name: 'handover', LeftComponent: () => <></>, attr: { Control: () => <HandoverRow handover={handover} /> } },
  { type: 'input', title: '其他信息', name: 'otherInfo', attr: { numberOfLines: 3, maxLen: 100, flexDirection: 'column' } },
];

const handOver = operation({
  point: '新增',
  needed: 'never',
  title: '交接',
  allows,
  ask: (handover: Handover) => form<HandoverForm>('交接班', fieldsOf(handover)),
  send: ({ id }, { otherInfo }) => call(momProduction.handover, { id, otherInfo: textOf(otherInfo) }),
});

const inState = (title: string, handoverEnum: HandoverState) => ({
  title,
  value: handoverEnum,
  detail: noDetail,
  search: lineSearch,
  list: call(momProduction.getHandoverPage, { handoverEnum }),
  Card: ({ doc }: { doc: Handover }) => <HandoverCard handover={doc} />,
});

/** A tab in which one record is ticked. The buttons below the list move that record on. */
function movedOn(title: string, state: HandoverState, operations: Operation<Handover>[]) {
  const ticks = new OneTick<Handover>();
  return tab<Handover>({
    ...inState(title, state),
    Card: ({ doc }) => <HandoverChoice handover={doc} ticks={ticks} />,
    Footer: ({ page }) => <KtDetailButton list={buttonsOf(operations, useTicked(ticks) ?? {}, page)} />,
  });
}

/** Each shift hands its line over to the next one. */
export const handover: Kind<Handover> = {
  title: '交接班',
  tabs: [
    movedOn('待交接', 'PENDING', [remove, confirm]),
    movedOn('交接中', 'APPROVED', [remove, handOver]),
    tab<Handover>(inState('已交接', 'HANDOVER')),
    tab<Handover>(inState('已失效', 'EXPIRED')),
  ],
};
