import type { BarcodeJob, JobProduct, ProductDefinition } from '@/api/records/scanning/productDefinitions';
import { billNumber } from '../../world/dates';
import { findGoods } from '../../world/goods';
import { orders } from '../../world/ordering/orders';
import { findPartner } from '../../world/partners';
import { idsAfter } from '../../world/record';
import { collection } from '../collection';
import type { Body, Handlers } from '../handler';

function toProduct({ materialId }: Body): JobProduct {
  const { productName, unitType, baseUnitName, className } = findGoods(materialId)!;
  // The unit type of tools is unknown.
  return { productId: String(materialId), productName, baseUnitName, baseUnitType: className === '工具' ? undefined : unitType };
}

/** The production jobs of an order, one for each line. Each job may have parts of all products in the order. */
const jobsOf = (customerId: unknown): BarcodeJob[] =>
  orders
    .filter((order) => order.orderType === 'Sale' && order['customerEnterpriseId'] === String(customerId))
    .flatMap(({ orderNo, orderMerchandiseDTO, createDate }) =>
      orderMerchandiseDTO.map(({ itemId }) => ({
        barcodeJobId: `j${itemId}`,
        orderNo,
        manufactureNo: billNumber('ZL', String(itemId).slice(-4), new Date(createDate)),
        products: orderMerchandiseDTO.map(toProduct),
      })),
    );

type Stored = ProductDefinition & { nonStandardProductsIds: string };
const definitions: Stored[] = [];
const byId = collection(definitions, 'nonStandardProductsIds');
const nextId = idsAfter(0);

function complete({ items, ...definition }: ProductDefinition): ProductDefinition {
  if (!items?.length) throw '请添加产品信息';
  return { ...definition, items: items.map((item) => ({ ...item, unitName: findGoods(item.productId)?.baseUnitName })) };
}

const add = (definition: ProductDefinition): void =>
  void definitions.unshift({ ...complete(definition), nonStandardProductsIds: nextId() });

for (const order of orders.filter(({ orderType }) => orderType === 'Sale').slice(0, 3)) {
  const customer = findPartner(order['customerId'])!;
  const { products, ...job } = jobsOf(customer.companyId).find(({ orderNo }) => orderNo === order.orderNo)!;
  const items = ['产品码', '包装码'].map((unitBarcodeName, index) => ({
    ...products![0],
    quantity: String(4 + 6 * index),
    unitBarcodeName,
  }));
  add({ ...job, customerId: customer.companyId, customerName: customer.shortname, items });
}

/** Products with non-standard sizes in orders. */
export const productDefinitions = {
  vodidiBarcode: {
    listNonStandardsProducts: byId.list(),
    listBarcodeJobs: ({ customerId }) => jobsOf(customerId),
    addNonStandardsProducts: add,
    updateStandardsProducts: (definition) => byId.change(complete(definition)),
  },
} satisfies Handlers;
