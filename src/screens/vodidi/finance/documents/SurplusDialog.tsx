/*
 * Asks for surplus stock as a head (source, supplier, reason) plus a list of lines. The head
 * decides which goods can be picked, and the picked goods decide the subjects, warehouses and unit
 * of the line being entered. `LinesDialog` hands the current head and begun line to `lineFields`,
 * which rebuilds the fields from them. `addSurplus` then turns a finished line into one of the
 * listed `SurplusLine`s. Source and supplier are locked once lines exist, so that lines chosen
 * under one head don't end up under another.
 */
import React from 'react';
import { account } from '@/api/account';
import type { SurplusLine } from '@/api/records/finance/inventorySurplus';
import { product } from '@/api/product';
import { vodidiStorage } from '@/api/vodidiStorage';
import { Lines, type Place } from '@/components/base/Lines';
import { EnteredLine } from '@/components/form/EnteredLine';
import type { FormField } from '@/components/form/formField';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices, unpaged } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { getDistinctProductName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { partnerName } from '@/vocabulary/partners';
import { addSurplus, type EnteredSurplus, surplusFacts, type SurplusHead, surplusSources } from './surplusLines';

/**
 * The dialog answers with the same shape that it takes in `given`: the head together with its
 * lines.
 */
interface Props extends Asked<Entered<SurplusHead, SurplusLine>> {
  title: '新增' | '修改';
  /**
   * Travels through `lineFields` to `goodsField`, where it is added to the request that looks up
   * the proposed subject.
   */
  rel: PermissionRecord;
  /** The document that is changed. */
  given?: Entered<SurplusHead, SurplusLine>;
}

/**
 * A missing source counts as not bought, so `typeOf` yields 'TECHNOLOGY' until one is picked. The
 * refusal in `goodsField` asks for the source first, so this default isn't taken for a choice.
 */
const isBought = ({ source }: SurplusHead): boolean => source?.value === 'SUPPLIER';
const typeOf = (head: SurplusHead): 'OUTSOURCING' | 'TECHNOLOGY' => (isBought(head) ? 'OUTSOURCING' : 'TECHNOLOGY');

function goodsField(head: SurplusHead, rel: PermissionRecord): FormField<EnteredSurplus> {
  // Bought goods are narrowed to the supplier in the head, so this list is only meaningful once a
  // supplier is set. Both lists are described on each call, but just one of them is handed to the
  // field.
  const bought = choices(product.getOutGoodsList, 'productName', 'productId', {
    level: 'THREE',
    type: 'OUTSOURCING',
    commodityType: 'Routine_Merchandise',
    supplierId: head.supplier?.value,
  });
  const made = choices(product.getList, 'productName', 'productId', { type: 'TECHNOLOGY' });
  const refusal = (): string | undefined => {
    // The source is checked before the supplier because only 'SUPPLIER' needs one. With no source
    // the first message appears; with 'SUPPLIER' and no supplier, the second; any other source
    // passes at once.
    if (!head.source?.value) return '请先选择来源性质';
    return isBought(head) && !head.supplier?.value ? '请先选择供应商名称' : undefined;
  };
  return {
    ...choiceField('货品信息', 'goodsInfo', 'productName', isBought(head) ? bought : made, { refusal }),
    required: true,
    // These entries were made for other goods.
    empties: ['subjectName', 'warehouseName', 'taxUnit', 'amount'],
    // Proposes the first subject, since most goods have only one.
    propose: async ({ goodsInfo }) => {
      // Without goods there is nothing to look up, so no request is sent and nothing is proposed.
      if (!goodsInfo?.value) return undefined;
      // An answer without a list becomes an empty one, which leaves `subject` undefined and the
      // proposal empty.
      const [subject] = (await product.getSubjectById(withRel({ type: typeOf(head), productIds: [goodsInfo.value] }, rel))) ?? [];
      return subject && { subjectName: { label: subject.subjectName ?? '', value: subject.subjectId } };
    },
  };
}

/** The fields for one line. Their choices depend on the goods. */
function lineFields(head: SurplusHead, { goodsInfo }: EnteredSurplus, rel: PermissionRecord): FormField<EnteredSurplus>[] {
  // Subjects and warehouses both depend on the goods, so the two fields share this refusal.
  const refusal = (): string | undefined => (goodsInfo?.value ? undefined : '请先选择货品信息');
  // The type must match the one used for the proposal in `goodsField`; otherwise the proposed
  // subject might not be among these choices. Before goods are picked, `productIds` is
  // `[undefined]`, which the refusal covers.
  const subjects = unpaged(
    choices(product.getSubjectById, 'subjectName', 'subjectId', { type: typeOf(head), productIds: [goodsInfo?.value] }),
  );
  // Warehouses are found by the class of the goods, not by their id, so `goodsInfo` has to carry
  // `classId` along with its value.
  const warehouses = unpaged(
    choices(vodidiStorage.getWarehouseListByClassId, 'warehouseName', 'warehouseId', { classIds: [goodsInfo?.classId] }),
  );
  return [
    goodsField(head, rel),
    { ...choiceField('科目名称', 'subjectName', 'subjectName', subjects, { refusal, showSearchBar: false }), required: true },
    { ...choiceField('仓库名称', 'warehouseName', 'warehouseName', warehouses, { refusal, showSearchBar: false }), required: true },
    {
      type: 'input',
      title: '未税单价',
      name: 'taxUnit',
      required: true,
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: '元' },
    },
    {
      type: 'input',
      title: '盘盈量',
      name: 'amount',
      required: true,
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: goodsInfo?.baseUnitName ?? '' },
    },
  ];
}

interface LinesProps {
  lines: SurplusLine[];
  /**
   * Takes the position in `lines`, since a new line is identified by nothing else here.
   */
  remove: (index: number) => void;
}

/** The list may have hundreds of lines, so only new ones are drawn. */
function SurplusLines({ lines, remove }: LinesProps): React.ReactNode {
  // Keeps the same function as long as `remove` is the same. A new `draw` on each render would
  // defeat the saving that `Lines` makes by drawing only new lines.
  const draw = React.useCallback(
    (line: SurplusLine, place: Place) => (
      <EnteredLine title={getDistinctProductName(line)} facts={surplusFacts(line)} onDelete={() => remove(place.index)} />
    ),
    [remove],
  );
  return <Lines lines={lines} draw={draw} />;
}

/** Asks for goods that are in stock, but not in the books. */
export const SurplusDialog = ({ title, rel, given, onSubmit, close }: Props): React.ReactNode => {
  // An empty company name also falls back to `partnerName`, because `||` skips '' as well as
  // undefined.
  const suppliers = choices(account.getChildCompany, (company) => company.companyName || partnerName(company), 'companyId');
  // A head field is locked only if there are lines and it has a value. A document with three lines
  // but no supplier can therefore still be given one, while a supplier already set stays until the
  // lines are removed. The supplier row exists only for bought goods, and changing the source
  // empties it.
  return (
    <LinesDialog<SurplusHead, SurplusLine, EnteredSurplus>
      title={title}
      // Rows aren't required here: `surplusBody` names the first one that is missing.
      head={({ head, lines }) => [
        {
          type: 'picker',
          title: '来源性质',
          name: 'source',
          isMarked: true,
          disabled: lines.length > 0 && Boolean(head.source?.value),
          attr: { items: surplusSources },
          empties: ['supplier'],
        },
        ...(isBought(head)
          ? [
              {
                ...choiceField('供应商名称', 'supplier', 'companyName', suppliers),
                isMarked: true,
                disabled: lines.length > 0 && Boolean(head.supplier?.value),
              },
            ]
          : []),
      ]}
      decisive={['source', 'supplier']}
      fields={({ head, begun }) => lineFields(head, begun, rel)}
      add={addSurplus}
      foot={[
        { type: 'input', title: '原因', name: 'reason', isMarked: true, attr: { placeholder: '请填写', numberOfLines: 2, maxLen: 100 } },
      ]}
      given={given}
      refusal="请先添加数据"
      renderLines={(lines, remove) => <SurplusLines lines={lines} remove={remove} />}
      onSubmit={onSubmit}
      close={close}
    />
  );
};
