import React from 'react';
import type { Land, LandFee, TaxBasis } from '@/api/records/administration/land';
import { vodidiControl } from '@/api/vodidiControl';
import type { FormField } from '@/components/form/formField';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { textOf } from '@/components/form/entries';
import type { Asked } from '@/documents/ask';
import { unitField } from '../kit/unitField';
import { addFee, feeAmount, type FeeForm, type LandForm, nameOf, withAmounts } from './landFees';

interface Props extends Asked<Entered<LandForm, LandFee>> {
  /** The land that is changed. */
  land?: Land;
}

const landRows: FormField<LandForm>[] = [
  { type: 'input', title: '面积', name: 'acreage', isMarked: true, number: 'byScreen', attr: { suffix: '平方米', isFollowed: true } },
  {
    type: 'input',
    title: '土地出让金',
    name: 'landSaleFees',
    isMarked: true,
    number: 'byScreen',
    attr: { suffix: '元', isFollowed: true },
  },
];

/** The texts before and behind the standard of a fee. */
const around: Record<TaxBasis, { prefix?: string; suffix: string }> = {
  Custom: { prefix: '土地出让金金额', suffix: '%' },
  System: { suffix: '元/平方米' },
};

/** Asks for a piece of land, and for the taxes and fees on it. */
export function LandDialog({ land, onSubmit, close }: Props): React.ReactNode {
  const given = land && { head: { acreage: land.acreage, landSaleFees: land.landSaleFees }, lines: land.modal ?? [] };
  const [head, setHead] = React.useState<LandForm>({ acreage: { value: land?.acreage }, landSaleFees: { value: land?.landSaleFees } });

  const categories = choices(vodidiControl.landTaxList, 'taxName', 'propertyId');
  const bases = choices(vodidiControl.landReckonObjectList, 'typeName', 'reckonObjectName');

  const feeRows = ({ useInfo, typea }: Partial<FeeForm>): FormField<FeeForm>[] => {
    const basis: TaxBasis | undefined = useInfo?.value;
    return [
      {
        ...choiceField('税费类别', 'productInfo', 'taxName', categories, {
          placeholder: '请选择或输入',
          showSearchBar: true,
          showAdd: true,
        }),
        isMarked: true,
      },
      {
        ...choiceField('计税对象', 'useInfo', 'typeName', bases, { placeholder: '请选择计税对象' }),
        isMarked: true,
        // The standard is emptied: a percentage is no price for a square metre.
        empties: ['typea'],
      },
      {
        type: 'input',
        title: '税费标准',
        name: 'typea',
        isMarked: true,
        number: 'byScreen',
        attr: { maxLen: 100, isFollowed: true, ...(basis && around[basis]) },
      },
      { type: 'text', title: '金额', name: 'inventoryNum', value: `${feeAmount(head, basis, textOf(typea))}元` },
      { ...unitField('收款单位', 'typeTwo', ['Government_Sector']), required: false, isMarked: true },
    ];
  };

  return (
    <LinesDialog<LandForm, LandFee, FeeForm>
      title={land ? '修改' : '新增'}
      head={() => landRows}
      // All fees are calculated again when area or price change.
      onHead={({ itemValues }) => setHead(itemValues)}
      fields={({ begun }) => feeRows(begun)}
      add={addFee}
      given={given}
      titleOf={(index) => `税费${index + 1}`}
      describe={(fee) => {
        const [{ receiptStandard, showMoney, businessName } = fee] = withAmounts([fee], head);
        return [
          { label: '税费类别', value: nameOf(fee) },
          { label: '税费标准', value: receiptStandard },
          { label: '金额', value: `${showMoney}元` },
          { label: '收款单位', value: businessName },
        ];
      }}
      refusal="请先添加数据"
      onSubmit={onSubmit}
      close={close}
    />
  );
}
