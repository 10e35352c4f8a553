import React from 'react';
import { crmSatisfaction } from '@/api/crmSatisfaction';
import { product as productApi } from '@/api/product';
import type { Beneficiary, MemberWelfare } from '@/api/records/crm/loyalty';
import type { TableColumn } from '@/components/card/KtTable';
import { namedChoice } from '@/components/form/entries';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { memberLevels } from './members';
import { addBeneficiary, type BeneficiaryValues, type WelfareHead, welfareOf } from './welfareEntry';

interface Props extends Asked<MemberWelfare> {
  /** The welfare that is changed. */
  welfare?: MemberWelfare;
  /** Of its product. */
  unitType?: string;
}

const columns: TableColumn<Beneficiary>[] = [
  { name: '受益人', key: 'employeeName' },
  { name: '数量', key: 'productQuantity' },
];

const givenOf = (welfare: MemberWelfare, unitType?: string) => ({
  head: {
    type: welfare.memberCategory,
    customerName: namedChoice(welfare.customerName, welfare.customerId),
    productName: namedChoice(getDistinctProductName(welfare), welfare.productId, { unitType }),
  },
  lines: (welfare.memberWelfareDetailDTOS ?? []).map(({ employeeName, employeeId, productQuantity }) => ({
    employeeName,
    employeeId,
    productQuantity,
  })),
});

/** Asks for a product that people of a member get. Once there is a person in the list, the member and the product are locked. */
export function WelfareDialog({ welfare, unitType, onSubmit, close }: Props): React.ReactNode {
  const products = choices(productApi.getDealListPlus, getDistinctProductName, 'productId');
  const customers = choices(crmSatisfaction.getMemberPage, 'customerName', 'customerId');
  const peopleOf = (customerId?: string) => choices(crmSatisfaction.getMemberStaffPage, 'staffName', 'staffId', { customerId });
  return (
    <LinesDialog<WelfareHead, Beneficiary, BeneficiaryValues>
      title={welfare ? '修改' : '新增'}
      head={({ lines }) => {
        const disabled = Boolean(welfare) || lines.length > 0;
        return [
          { type: 'picker', title: '会员类别', name: 'type', required: true, disabled, attr: { items: memberLevels } },
          {
            ...choiceField('客户名称', 'customerName', 'customerName', customers),
            required: true,
            disabled,
            within: { row: 'type', as: 'memberLevel', isNeeded: true },
          },
          { ...choiceField('商品名称', 'productName', 'productName', products), required: true, disabled },
        ];
      }}
      decisive={['type', 'customerName', 'productName']}
      fields={({ head: { customerName, productName } }) => [
        {
          ...choiceField('受益人', 'staffName', 'staffName', peopleOf(customerName?.value), {
            refusal: () => (customerName?.value ? undefined : '请先选择客户名称'),
          }),
          isMarked: true,
        },
        {
          type: 'input',
          title: '数量',
          name: 'number',
          isMarked: true,
          number: 'byScreen',
          attr: { suffix: productName?.unitName ?? (welfare ? getUnitName(welfare) : '') },
        },
      ]}
      add={addBeneficiary}
      given={welfare && givenOf(welfare, unitType)}
      renderLines={(lines, remove) => <LinesTable title="以下为添加的收益信息" columns={columns} lines={lines} onRemove={remove} />}
      refusal="请先添加数据"
      onSubmit={({ head, lines }) => onSubmit(welfareOf(head, lines, welfare))}
      close={close}
    />
  );
}
