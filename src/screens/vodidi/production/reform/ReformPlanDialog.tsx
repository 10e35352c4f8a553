import React from 'react';
import { StyleSheet, View } from 'react-native';
import { product as productApi } from '@/api/product';
import type { ReformPlan } from '@/api/records/production/reforms';
import { vodidiProduction } from '@/api/vodidiProduction';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesForm } from '@/components/form/LinesForm';
import { choiceField, choices, select } from '@/components/form/lookup';
import { getBaseUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { isNumber } from '@/vocabulary/quantities';
import {
  addAged,
  addMaterial,
  type AgedLine,
  type AgedValues,
  type MaterialLine,
  materialsOf,
  type MaterialValues,
  planBody,
  type PlanHead,
  targetOf,
} from './planLines';
import { AgedTable, MaterialTable } from './PlanTables';

interface Props extends Asked<ReturnType<typeof planBody>> {
  /** The plan that is changed. */
  plan?: ReformPlan;
}

/** Asks for a new product, for the old stock that it is made from, and for further materials. */
export class ReformPlanDialog extends React.Component<Props> {
  private materials: LinesForm<MaterialLine, MaterialValues> | null = null;

  private head = ({ head, lines }: { head: PlanHead; lines: AgedLine[] }): FormField<PlanHead>[] => {
    const products = choices(vodidiProduction.outGetProductByType, 'productName', 'productId');
    const disabled = lines.length > 0;
    return [
      { ...select('产品信息', 'productName', 'productName', products), required: true, disabled, empties: ['quantity'] },
      {
        type: 'input',
        title: '改制入库量',
        name: 'quantity',
        required: true,
        disabled,
        number: 'byScreen',
        attr: { suffix: getBaseUnitName(head.productName) },
      },
    ];
  };

  private agedFields = ({ head, begun }: { head: PlanHead; begun: AgedValues }): FormField<AgedValues>[] => {
    const aged = choices(vodidiProduction.selectReformProductPull, 'productName', 'productId', { productId: head.productName?.value });
    const refusal = (): string | undefined => {
      if (!head.productName?.value) return '请先选择产品信息';
      return isNumber(textOf(begun.days), { decimals: 0 }) ? undefined : '库龄超期天数请输入正整数';
    };
    const product = select('可改制产品', 'restructureProductName', 'productName', aged);
    return [
      { type: 'input', title: '库龄超期天数', name: 'days', isMarked: true, number: 'byScreen', attr: { suffix: '天' } },
      {
        ...product,
        isMarked: true,
        within: { row: 'days', as: 'warehouseTime' },
        empties: ['number'],
        // Proposes the whole old stock.
        propose: ({ restructureProductName: chosen }) => chosen && { number: String(chosen.stockQuantity ?? 0) },
        attr: { ...product.attr, refusal, emptyText: '没有可改制的超期库存' },
      },
      {
        type: 'input',
        title: '改制量',
        name: 'number',
        isMarked: true,
        number: 'byScreen',
        attr: { suffix: getBaseUnitName(begun.restructureProductName) },
      },
    ];
  };

  private materialFields = (_lines: MaterialLine[], { productName3 }: MaterialValues): FormField<MaterialValues>[] => {
    const materials = choices(productApi.getDealListPlus, 'productName', 'productId');
    return [
      { ...choiceField('原材料', 'productName3', 'productName', materials), empties: ['number3'] },
      { type: 'input', title: '用量', name: 'number3', number: 'byScreen', attr: { suffix: getBaseUnitName(productName3) } },
    ];
  };

  /** Proposes the number of days of the last line, which mostly fits the next product, too. */
  private daysAfter = (lines: AgedLine[]) => ({ days: String(lines.at(-1)?.warehouseTime ?? '') });

  override render(): React.ReactNode {
    const { plan, onSubmit, close } = this.props;
    return (
      <LinesDialog<PlanHead, AgedLine, AgedValues>
        title={plan ? '修改' : '新增'}
        head={this.head}
        decisive={['productName']}
        fields={this.agedFields}
        valuesFor={this.daysAfter}
        add={addAged}
        renderLines={(lines, remove) => <AgedTable lines={lines} onRemove={remove} />}
        given={plan && { head: { productName: targetOf(plan), quantity: String(plan.quantity ?? '') }, lines: plan.itemList ?? [] }}
        refusal="请添加数据"
        onSubmit={({ head, lines }) => this.materials?.submit((materials) => onSubmit(planBody(head, lines, materials)))}
        close={close}
      >
        <View style={styles.materials}>
          <LinesForm<MaterialLine, MaterialValues>
            ref={(form) => void (this.materials = form)}
            fields={this.materialFields}
            selected={plan && materialsOf(plan)}
            add={(values, lines, take) => take(addMaterial(lines, values))}
            renderLines={(lines, remove) => <MaterialTable lines={lines} onRemove={remove} />}
          />
        </View>
      </LinesDialog>
    );
  }
}

const styles = StyleSheet.create({ materials: { marginTop: 8 } });
