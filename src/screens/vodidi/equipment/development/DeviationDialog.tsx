import React from 'react';
import { account } from '@/api/account';
import { pagedAs } from '@/api/endpoint';
import type { DeviationLine } from '@/api/records/equipment/changes';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import { textChoice } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { type ChoiceLoader, matching } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choices, select } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import {
  addDeviation,
  changeTypes,
  type DeviationHead,
  type DeviationValues,
  deviationFacts,
  indicatorLabel,
  standardBefore,
  standardsAfter,
} from './deviationLines';

type Props = Asked<Entered<DeviationHead, DeviationLine>>;

type Line = FormField<DeviationValues>;

/** Asks for the differences between an order and its product: other materials, or other standards of inspection. */
export class DeviationDialog extends React.Component<Props> {
  /** The type that was chosen last. */
  private type = 'MATERIAL_CHANGE';

  private head = ({ head, lines }: Entered<DeviationHead, DeviationLine>): FormField<DeviationHead>[] => {
    const disabled = lines.length > 0;
    const customerId = head.customerId?.value;
    const {
      selectDepartureChangeCustomerName: customers,
      selectDepartureChangeOrderSn: orders,
      selectDepartureChangeManufactureSn: manufactured,
      selectDepartureChangeProductName: products,
    } = vodidiTechnology;
    return [
      { ...select('客户名称', 'customerId', 'customerName', choices(customers, 'customerName', 'customerId')), disabled },
      {
        ...select('订单号', 'orderSn', 'orderSn', choices(orders, 'orderSn', 'orderSn')),
        required: true,
        disabled,
        within: { row: 'customerId', as: 'customerId' },
      },
      {
        ...select('制令单号', 'manufactureSn', 'manufactureSn', choices(manufactured, 'manufactureSn', 'manufactureSn', { customerId })),
        required: true,
        disabled,
        within: { row: 'orderSn', as: 'orderSn', isNeeded: true },
      },
      {
        ...select(
          '产品信息',
          'productId',
          'productName',
          choices(products, 'productName', 'productId', { customerId, orderSn: head.orderSn?.value }),
        ),
        required: true,
        disabled,
        within: { row: 'manufactureSn', as: 'manufactureSn', isNeeded: true },
      },
      // Two facts of the product, which are only shown.
      { type: 'text', title: '处理方式', name: 'productDealMethod', value: head.productId?.productDealMethod || '-' },
      { type: 'text', title: '排产主题', name: 'subjectType', value: head.productId?.subjectType || '-' },
    ];
  };

  /** All materials of the product, in one page. */
  private parts = ({ productId: product }: DeviationHead): ChoiceLoader =>
    pagedAs(vodidiTechnology.getChildFirstLevelByBomId, async ({ productName, ...asked }) => {
      if (!product?.bomId) return [];
      const body = { ...asked, bomId: product.bomId, pathName: 'bom' as const };
      const { items } = (await vodidiTechnology.getChildFirstLevelByBomId(body)) ?? {};
      const found = (items ?? []).map((part) => ({ ...part, label: part.productName ?? '', value: part.productId }));
      return matching(found, productName);
    });

  private indicators =
    ({ productId: product }: DeviationHead): ChoiceLoader =>
    async ({ rel, inspectProject }) => {
      const asked = { property: 'STORAGE' as const, ...(product?.value && { productIds: [product.value] }) };
      const found = (await vodidiTechnology.selectProductDepartureIndicatorsChange({ ...asked, rel })) ?? [];
      const offered = found.map((indicator) => ({ ...indicator, ...textChoice(indicatorLabel(indicator)) }));
      return matching(offered, inspectProject);
    };

  private fields = ({ head, begun }: Entered<DeviationHead, DeviationLine> & { begun: DeviationValues }): Line[] => {
    const type: Line = {
      type: 'picker',
      title: '变更类型',
      name: 'changeType',
      required: true,
      attr: { items: changeTypes },
      onChange: ({ value }) => void (this.type = value),
    };
    const afterProduct = <Field extends Line>(field: Field, emptyText: string): Line => ({
      ...field,
      required: true,
      attr: { ...field.attr, emptyText, refusal: () => (head.productId?.value ? undefined : '请先选择产品信息') },
    });
    const material = (title: string): Line => ({
      ...afterProduct(select(title, 'replaceMaterialsName', 'productName', this.parts(head)), '该产品没有维护物料清单'),
      empties: ['replaceMaterialsNameNumber'],
    });
    const amount = (title: string, name: 'replaceMaterialsNameNumber' | 'afterMaterialsNameNumber', unitName?: string): Line => ({
      type: 'input',
      title,
      name,
      required: true,
      number: 'byScreen',
      attr: { suffix: unitName || '单位' },
    });
    const suppliers = choices(account.getAllSupplierInfoPage, 'companyName', 'companyId');
    const supplier = select('供应商', 'supplierId', 'companyName', suppliers);
    const { replaceMaterialsName: before, afterMaterialsName: after, target } = begun;

    if (begun.changeType?.value === 'SUPPLIER_CHANGE') return [type, material('物料'), { ...supplier, required: true }];
    if (begun.changeType?.value === 'INDICATOR_CHANGE') {
      const standards = standardsAfter(target).map(textChoice);
      return [
        type,
        afterProduct(select('检验指标', 'target', 'inspectProject', this.indicators(head)), '该产品没有检验指标'),
        { type: 'text', title: '变更前标准', name: 'beforeChangeIndicators', value: target ? standardBefore(target) : '-' },
        {
          ...(standards.length ? { type: 'picker', attr: { items: standards } } : { type: 'input', attr: { maxLen: 50 } }),
          title: '变更后标准',
          name: 'standardValue',
          required: true,
          // The standard of another indicator doesn't hold for this one.
          within: { row: 'target', as: 'target' },
        },
      ];
    }
    const substitutes = choices(vodidiTechnology.getBomMaterialList, 'productName', 'productId', {
      pickingRelation: before?.pickingRelation,
    });
    return [
      type,
      material('变更前物料'),
      amount('变更前用量', 'replaceMaterialsNameNumber', before?.unitName),
      {
        ...select('变更后物料', 'afterMaterialsName', 'productName', substitutes),
        required: true,
        empties: ['afterMaterialsNameNumber'],
        within: { row: 'replaceMaterialsName', as: 'mainProductId', isNeeded: true },
      },
      amount('变更后用量', 'afterMaterialsNameNumber', after?.unitName),
      supplier,
    ];
  };

  /** Proposes the type of the last difference. Until there is one, the type stays whatever is chosen above. */
  private typeAfter = (lines: DeviationLine[]) => ({ changeType: lines.at(-1)?.changeType ?? this.type });

  override render(): React.ReactNode {
    const { onSubmit, close } = this.props;
    return (
      <LinesDialog<DeviationHead, DeviationLine, DeviationValues>
        title="新增"
        head={this.head}
        decisive={['customerId', 'orderSn', 'manufactureSn', 'productId']}
        fields={this.fields}
        valuesFor={this.typeAfter}
        add={addDeviation}
        titleOf={(index) => `变更内容${index + 1}`}
        describe={deviationFacts}
        refusal="请添加数据"
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
