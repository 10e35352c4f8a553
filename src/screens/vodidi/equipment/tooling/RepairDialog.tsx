import React from 'react';
import { account } from '@/api/account';
import type { RepairSupplier, ToolingRepair, ToolingRepairEntry } from '@/api/records/equipment/tooling';
import { vodidiStorage } from '@/api/vodidiStorage';
import { joinedChoice, namedChoice, knownText, textChoice, textOf } from '@/components/form/entries';
import { aboveOf, type Chosen, type FormField, type GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import type { Asked } from '@/documents/ask';
import { findScanned, productField, typeField, wrongCode } from './tooling';

export interface RepairValues {
  toolType?: Choice;
  tooling?: Choice;
  toolNos?: Choice;
  reason?: Choice;
  supplier?: Chosen<RepairSupplier>;
  budget?: Choice;
}

interface Props extends Asked<RepairValues> {
  title: string;
  repair?: ToolingRepair;
  rel: PermissionRecord;
  /** The state of the repair, or the one that it will have. */
  status?: string;
}

export function repairEntry({ toolType, tooling, toolNos, reason, supplier, budget }: RepairValues): ToolingRepairEntry {
  const numbers: Choice[] = toolNos?.value ?? [];
  return {
    frockAttributeTypeName: toolType?.value,
    frockProductId: tooling?.value,
    productName: tooling?.label,
    frockRepairManagerProductNoEntities: numbers.map(({ value }) => ({ frockProductNo: value })),
    repairReason: reason?.value,
    budgetMoney: textOf(budget),
    zezevaCompanyId: supplier?.value,
    zezevaCompanyName: supplier?.label,
    taxMoney: isKnown(supplier?.rate) ? unit.math.multiply(supplier?.rate, 0.01) : undefined,
    checkType: supplier?.invoiceType,
    subjectName: supplier?.payType,
  };
}

export const repairValues = (repair: ToolingRepair): RepairValues => {
  const { taxMoney, checkType: invoiceType, subjectName: payType } = repair;
  const numbers = (repair.frockRepairManagerProductNoEntities ?? []).flatMap(({ frockProductNo }) => knownText(frockProductNo) ?? []);
  return {
    toolType: knownText(repair.frockAttributeTypeName),
    tooling: namedChoice(repair.productName, repair.frockProductId),
    toolNos: joinedChoice(numbers),
    reason: knownText(repair.repairReason),
    supplier: repair.zezevaCompanyName
      ? {
          label: repair.zezevaCompanyName,
          value: repair.zezevaCompanyId,
          rate: isKnown(taxMoney) ? unit.math.multiply(taxMoney, 100) : undefined,
          invoiceType,
          payType,
        }
      : undefined,
    budget: knownText(repair.budgetMoney),
  };
};

export const budgetField: FormField<RepairValues> = {
  type: 'input',
  title: '维修预算',
  name: 'budget',
  required: true,
  number: { decimals: 2, most: 999_999.99, fault: '维修预算大于零6位以下的数字(两位小数)' },
  attr: { placeholder: '请填写', suffix: '元' },
};

type Fill = (values: GivenValues<RepairValues>) => void;

/** Fills in type, product and number of a tool from its code. */
const scan = ({ tooling }: RepairValues, fill: Fill): void =>
  void scannerLayer.showScanner(({ barcodeNum }) => {
    void waitFor('数据加载中...', async () => {
      const { frockAttributeTypeName, frockProductId, productName, frockProductNo } = await findScanned(barcodeNum);
      if (!frockAttributeTypeName) throw wrongCode;
      fill({
        toolType: textChoice(frockAttributeTypeName),
        tooling: namedChoice(productName, frockProductId),
        toolNos: joinedChoice([textChoice(frockProductNo ?? '')]),
        ...(tooling && !isSame(tooling.value, frockProductId) && { budget: undefined }),
      });
    });
  });

function rows({ rel, status }: Props, held: RepairValues, fill: Fill): FormField<RepairValues>[] {
  const withSearch = <Body extends object>(body: Body) => withRel(body, rel);
  const tooling = productField('tooling', 'toolType');
  const numbers = select(
    '工装编号',
    'toolNos',
    'frockProductNo',
    choices(vodidiStorage.findFrockInfoByProductId, 'frockProductNo', 'frockProductNo', () => withSearch({})),
  );
  return [
    typeField('toolType', 'frockAttributeTypeName', { status }),
    {
      ...tooling,
      onScan: () => scan(held, fill),
      empties: ['budget'],
      // The code can also be scanned before a type was chosen.
      within: { ...aboveOf(tooling)[0]!, isNeeded: false },
      attr: { ...tooling.attr, refusal: () => (held.toolType?.value ? undefined : '请先选择工装类型') },
    },
    { ...numbers, required: true, within: { row: 'tooling', as: 'productId', isNeeded: true }, attr: { ...numbers.attr, multiple: true } },
    {
      ...select(
        '维修原因',
        'reason',
        'repairReason',
        choices(vodidiStorage.findFrockRepairManagerReasonList, 'repairReason', 'repairReason', () => withSearch({})),
      ),
      required: true,
    },
    {
      ...select(
        '维修供应商',
        'supplier',
        'unitName',
        choices(account.getDealingsUnitInfoPage, 'unitName', 'unitId', () =>
          withSearch({ typeList: ['Paying_Unit', 'Paying_Unit_Person'], feeNameList: ['维修费', '修理费'] }),
        ),
      ),
      required: true,
    },
    budgetField,
  ];
}

/** Asks which tooling is repaired, by which company, why, and for how much. */
export const RepairDialog = (props: Props): React.ReactNode => (
  <KtDialog<RepairValues>
    title={props.title}
    list={(held, fill) => rows(props, held, fill)}
    values={props.repair && repairValues(props.repair)}
    onSubmit={props.onSubmit}
    close={props.close}
  />
);
