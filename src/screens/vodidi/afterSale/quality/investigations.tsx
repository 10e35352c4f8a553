import React from 'react';
import { call } from '@/api/endpoint';
import type { InvestigationState, ResponsiblePerson, ReturnInvestigation } from '@/api/records/afterSale/returnInvestigations';
import { vodidiInspection } from '@/api/vodidiInspection';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { toRow } from '@/documents/facts';
import { type Fact, type Kind, tab } from '@/documents/kind';

/** The facts in each state: first the return and its reason, then who was responsible, and finally the measures. */
function investigationFacts(doc: ReturnInvestigation, state: InvestigationState): Fact[] {
  const { businessNo, productName, customerName, dutyAffiliation, quantity, price, returnReason, handlerOpinion } = doc;
  const isInvestigated = state !== 'WAIT_INVESTIGATE';
  return [
    ['单据号', businessNo],
    ['商品信息', productName],
    ['客户名称', customerName],
    ...(isInvestigated ? [['责任归属', dutyAffiliation] as Fact] : []),
    ['退货量', quantity],
    ['退货金额', knownCurrency(price, { format: true })],
    ...(state === 'APPROVED' ? [['处理意见', handlerOpinion] as Fact] : []),
    ['退货原因', returnReason],
  ];
}

const personColumns: TableColumn<ResponsiblePerson | null>[] = [
  { name: '序号', width: 100, render: ({ row, index }) => row && unit.serialNumber(index + 1) },
  { name: '责任人', render: ({ row }) => row && `${row.dutyPersonName ?? ''} ${row.dutyPersonNo ?? ''}` },
];

const inState = (title: string, status: InvestigationState) =>
  tab<ReturnInvestigation>({
    title,
    value: status,
    list: call(vodidiInspection.pageQueryReturnInvestigation, { status }),
    detail: ({ id }) => call(vodidiInspection.queryReturnInvestigationDetail, { id }),
    facts: (doc) => investigationFacts(doc, status),
    onDetail: {
      facts: () => [],
      Extra: ({ doc }) => (
        <>
          <KtTextList title="业务信息" list={investigationFacts(doc, status).map(toRow)} />
          {Boolean(doc.dutyPersonList?.length) && (
            <KtTextList title="责任人">
              <KtTable columns={personColumns} data={doc.dutyPersonList ?? []} />
            </KtTextList>
          )}
        </>
      ),
    },
  });

/** Investigations of who is responsible for returned goods. */
export const investigations: Kind<ReturnInvestigation> = {
  title: '退货责任调查',
  tabs: [inState('待调查', 'WAIT_INVESTIGATE'), inState('待审批', 'WAIT_APPROVAL'), inState('已审批', 'APPROVED')],
  stateName: 'status',
};
