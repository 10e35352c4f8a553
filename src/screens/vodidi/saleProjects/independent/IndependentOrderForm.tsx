import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TextRow } from '@/components/card/KtTextItem';
import { textChoice } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { TextButton } from '@/components/base/TextButton';
import { role } from '@/components/theme';
import { withRel } from '@/components/page/permissions';
import { Layer } from '@/core/overlay/Layer';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import { warehouseOf } from '@/vocabulary/orders';
import { OrderEntryForm } from '@/orders/entry/OrderEntryForm';
import { type InfoActions, noteRows } from '@/orders/entry/OrderInfo';
import type { OrderSide } from '@/orders/entry/orderSide';
import { Calculation, type CalculationProgress } from '@/orders/goods/dialogs/Calculation';
import type { OrderRow } from '@/orders/goods/orderLines';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import type { ProductLineValues } from '../kit/productLine';
import { ProductLineForm } from '../kit/ProductLineForm';
import { IndependentDraft } from './IndependentDraft';
import { independentSide } from './independentSide';

/** The name of a single calculation in the server's messages: one that was given up may still end while the next one runs. */
const createName = (): string => `${Date.now()}${Math.random().toString(36).slice(2)}`;

/** The dialog in which an order with prices of its own is entered or changed. */
export class IndependentOrderForm extends OrderEntryForm {
  private lineForm: ProductLineForm | null = null;

  protected get isGraded(): boolean {
    return false;
  }

  /** Whether a delivery date can be calculated. Companies of the commercial edition produce nothing. */
  protected get canEstimate(): boolean {
    return appStore.getState().account.userInfo.registrationType !== 'COMMERCIAL';
  }

  protected override get side(): OrderSide {
    return independentSide((params) => withRel(params, this.props.rel.perSearchRel), this.isGraded);
  }

  protected override createDraft(): IndependentDraft {
    return new IndependentDraft(this.side, this.props.order);
  }

  protected override getOrderInfoList(actions: InfoActions): TextRow[] {
    return noteRows(this.draft, actions);
  }

  protected override expandLine({ demandDeliveryTime: day }: OrderRow) {
    return day ? [{ label: '需求交期', value: unit.formatDate(day, 'YYYY-MM-DD') }] : [];
  }

  private estimate = (): void => {
    const { product, orderNum } = this.lineForm?.values ?? {};
    const { partner: customer, warehouse } = this.draft;
    const isChosen = Boolean(product?.productId && orderNum?.value);
    const fault = isChosen ? orderQuantityFault(orderNum?.value, product?.unitType, '下单量') : '请确定商品和数量';
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    // The delivery date is calculated for a quantity in the product's own unit, whatever unit was chosen.
    const quantity = { value: this.lineForm?.baseQuantity };
    const follow = ({ progress, error, endDate }: CalculationProgress): void => {
      if (progress < 100) return;
      layer.close();
      const day = endDate && { ...textChoice(unit.formatDate(endDate, 'YYYY-MM-DD')), isCalculated: true };
      if (error) unit.Toast.show(error);
      else this.lineForm?.set({ demandDeliveryTime: day });
    };
    const { perSearchRel } = this.props.rel;
    const layer = Layer.show(() => (
      <Calculation
        rel={perSearchRel.rel}
        selected={{ product, customer, warehouse, orderNum: quantity }}
        uuid={createName()}
        close={() => layer.close()}
        onChange={follow}
      />
    ));
  };

  private demandField(): FormField<ProductLineValues> {
    return {
      type: 'date',
      title: '需求交期',
      name: 'demandDeliveryTime',
      attr: { placeholder: '请选择需求交期', minDate: new Date() },
      ...(this.canEstimate && {
        LeftComponent: () => (
          <View style={styles.demand}>
            <Text style={styles.title}>需求交期</Text>
            <TextButton title="测算" onPress={this.estimate} style={styles.estimate} />
          </View>
        ),
      }),
    };
  }

  protected override renderEntry(): React.ReactNode {
    const { draft, props, isGraded } = this;
    const { side, partner, warehouse } = draft;
    const { warehouseType, warehouseId } = warehouseOf(warehouse);
    const place = { warehouseType, ...(warehouseId && { warehouseId }) };
    return (
      <>
        {this.renderPartner()}
        <ProductLineForm
          ref={(form) => void (this.dialogListTwoRefs = this.lineForm = form)}
          products={partner.companyId ? side.products(partner, place) : undefined}
          refusal={warehouse ? undefined : '仓库不能为空'}
          packings={(product) => side.packings(partner, product)}
          lastPrice={isGraded ? undefined : (product) => side.lastPrice(partner, product)}
          isGraded={isGraded}
          lines={draft.mainRows}
          more={[this.demandField()]}
          rel={props.rel.perSearchRel}
          onAdd={this.addLine}
        />
      </>
    );
  }
}

/** The dialog for goods that are sold by grades. */
export class GradedOrderForm extends IndependentOrderForm {
  protected override get isGraded(): boolean {
    return true;
  }

  protected override get canEstimate(): boolean {
    return true;
  }
}

const styles = StyleSheet.create({
  demand: { flexDirection: 'row', alignItems: 'center', marginRight: -12 },
  title: { fontSize: 14, color: role.quiet },
  estimate: { fontSize: 14 },
});
