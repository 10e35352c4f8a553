import React from 'react';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { pagedAs } from '@/api/endpoint';
import { product as productApi } from '@/api/product';
import type { ActivityOrderLine } from '@/api/records/crm/taskEntries';
import type { OrderAim, TaskSource } from '@/api/records/crm/tasks';
import { type PricedLines, PricedLinesDialog } from '@/components/business/PricedLinesDialog';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecords, withRel } from '@/components/page/permissions';
import { getBaseUnitName, getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { agreedLine, withPrices } from '@/screens/vodidi/administration/purchases/purchaseLines';
import { anyPacking, chosenPackings, packingChoices } from '@/orders/goods/packing';
import { addOrderLine, type OrderForm, orderPricing, packageText } from './orderLines';

type EnteredOrder = PricedLines<ActivityOrderLine, OrderForm>;

interface Props extends Asked<EnteredOrder> {
  source?: TaskSource;
  /** The id of the task. */
  projectId?: string;
  /** Whether the order is from a new or an old customer, if the task distinguishes them. */
  campaignAim?: OrderAim;
  permissions: PermissionRecords;
}

/** Asks for an order by a customer of a task. */
export function OrderDialog({ source, projectId, campaignAim, permissions, onSubmit, close }: Props): React.ReactNode {
  const { perSearchRel, perAddRel } = permissions;

  const customers = choices(crmCustomerVisit.getAddCustomer, 'companyName', 'companyId', {
    projectId,
    ...(campaignAim && { campaignAim }),
  });

  const productsFor = (customerId?: string): ChoiceLoader =>
    pagedAs(crmCustomerVisit.pageQueryCustomerActivityProduct, async (params) => {
      const asked = { ...params, projectId, customerId };
      const { rows, page, pages, total } = readPage(await crmCustomerVisit.pageQueryCustomerActivityProduct(asked));
      const itemList = rows.map(({ product, packingUnitDTO }) => {
        const packing = packageText(packingUnitDTO);
        const name = getDistinctProductName(product);
        return {
          ...product,
          label: unit.getFormatShowName([name, packing]),
          value: [product.productId, packing].filter(Boolean).join('-'),
        };
      });
      return { itemList, currentPage: page, totalPage: pages, totalNum: total };
    });

  /** Reads how the product is packed for the customer. Without the packings, the unit of the quantity would be unclear. */
  const findPackings = async ({ product, customerName: customer }: OrderForm) => {
    if (!product?.value) return undefined;
    const { productId, commodityType } = product;
    const asked = withRel({ productId, commodityType, purchaserId: customer?.value }, perSearchRel);
    return { packings: packingChoices(await productApi.getAutonomousProductUnit(asked)) };
  };

  const fields = ({ lines, values }: EnteredOrder): FormField<OrderForm>[] => {
    const { customerName: customer, product, packageName, packings = [] } = values;
    // The packings of the last product stay in the form until another product is chosen.
    const offered = product?.value ? packings : [];
    const unitName = getBaseUnitName(product);
    const packing = chosenPackings(offered, packageName?.value).at(-1);
    // In customer activities, products can also be ordered without a packing.
    const isPacked = offered.length > 0 && source !== 'CUSTOMER_ACTIVITY';
    return [
      {
        ...choiceField('客户名称', 'customerName', 'companyName', customers, { placeholder: '请选择客户' }),
        isMarked: true,
        disabled: lines.length > 0,
        empties: ['product'],
      },
      {
        ...choiceField('商品名称', 'product', 'productName', productsFor(customer?.value), {
          placeholder: customer?.value ? '请选择商品' : '请先选择客户',
        }),
        required: true,
        disabled: !customer?.value,
        empties: ['packageName', 'number', 'price'],
        follow: findPackings,
      },
      {
        type: 'cascader',
        title: '包装单位',
        name: 'packageName',
        disabled: !offered.length,
        waitsFor: !product?.value && '商品名称',
        required: isPacked,
        attr: anyPacking(offered),
        unitFor: 'number',
      },
      {
        type: 'input',
        title: '数量',
        name: 'number',
        required: true,
        number: 'byScreen',
        attr: { placeholder: '请填写', suffix: packing?.bigUnitName ?? (isPacked ? '' : unitName) },
      },
      {
        type: 'input',
        title: '单价',
        name: 'price',
        required: true,
        number: { from0: true, fault: '单价请输入数字' },
        attr: { placeholder: '请填写', suffix: unitName ? `元/${unitName}` : '元' },
      },
    ];
  };

  return (
    <PricedLinesDialog<ActivityOrderLine, OrderForm>
      title="新增下单信息"
      fields={fields}
      shared={['customerName']}
      add={(lines, entered) => addOrderLine(lines, entered, entered.packings ?? [])}
      price={async (lines, { customerName }) => {
        const asked = withRel(orderPricing(lines, customerName, source), perAddRel);
        return withPrices(lines, (await crmCustomerVisit.additionActivityOrder(asked))?.orderMerchandiseDTO);
      }}
      show={agreedLine}
      refusal={({ customerName }) => (customerName?.value ? '请添加商品后提交' : '客户名称不能为空')}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
