import type { DemandedProduct, DemandTransfer, PurchaseDemandEntry } from '@/api/records/purchasing/demands';
import { askFor, passTo } from '../approvals';
import { ownCompany } from '../companies';
import { billNumber, daysAgo, inDays, midnightIn } from '../dates';
import { findGoods, goods } from '../goods';
import { createOrder, orders } from '../ordering/orders';
import { findPartner, suppliers } from '../partners';
import { idsAfter, refuse } from '../record';
import { addDemand, demands, findDemand, type StoredDemand } from '../saleProjects/demand';
import { departments, staff } from '../staff';

/** Demands of departments for purchases. They are kept in the same list as those of customers. */

const nextId = idsAfter(64_000);

export function enterPurchaseDemand({ moduleId: _page, ...content }: Partial<PurchaseDemandEntry>, date = new Date()): StoredDemand {
  const orderDemandId = nextId();
  const approveNo = billNumber('CX', orderDemandId.slice(-4), date);
  return addDemand({
    ...content,
    orderType: 'Purchase',
    orderDemandId,
    approveNo,
    enterpriseId: ownCompany,
    state: 'Submit_Wait',
    createDate: date.getTime(),
  });
}

export const changePurchaseDemand = ({ moduleId: _page, ...content }: PurchaseDemandEntry): void =>
  void Object.assign(findDemand(content, 'Submit_Wait'), content);

/** Places an order for each supplier, with the payment terms of the first line. If one of them is refused, none is placed. */
function orderLines(lines: NonNullable<DemandTransfer['orderDemandMerchandiseDTOS']>, createUser: string): void {
  const placed = [...new Set(lines.map(({ supplierEnterpriseId }) => String(supplierEnterpriseId)))].map((id) => {
    const supplier = findPartner(id) ?? refuse('供应商不存在，请重新选择');
    const own = lines.filter(({ supplierEnterpriseId }) => String(supplierEnterpriseId) === id);
    const orderMerchandiseDTO = own.map(({ materialId, orderQuantity, unitPrice, demandDeliveryTime }) => ({
      materialId,
      orderQuantity,
      unitPrice,
      demandDeliveryTime,
      warehouseType: 'LOCAL_WAREHOUSE',
    }));
    const [{ paymentTerms } = {}] = own;
    const order = createOrder({ customerId: supplier.relationId, paymentTerms, orderMerchandiseDTO }, 'Purchase', {
      createUser,
      pricing: 'offered',
    });
    return Object.assign(order, {
      paymentTerms,
      payTerm: paymentTerms?.payTerm,
      maxPayDayAfterReceipt: paymentTerms?.maxPayDayAfterReceipt,
    });
  });
  orders.unshift(...placed);
  for (const { orderNo } of placed) askFor(orderNo);
}

/** Moves some products of a demand into a new one. The others stay. */
function splitOff(demand: StoredDemand, isMeant: (product: { materialId?: unknown }) => boolean): StoredDemand {
  const { orderDemandItemDTOS: products, orderDemandMerchandiseDTOS: compared } = demand;
  const isLeft = (product: { materialId?: unknown }): boolean => !isMeant(product);
  if (!products?.some(isLeft)) return demand;
  const orderDemandId = nextId();
  const approveNo = billNumber('CX', orderDemandId.slice(-4));
  const part = { ...demand, orderDemandId, approveNo, orderDemandItemDTOS: products.filter(isMeant) };
  passTo('Already_Handle', approveNo, 1);
  Object.assign(demand, { orderDemandItemDTOS: products.filter(isLeft), orderDemandMerchandiseDTOS: compared?.filter(isLeft) });
  demands.splice(demands.indexOf(demand), 0, part);
  return part;
}

/** Transfers a demand: to a comparison of prices, or to an order. */
export function transferDemand(transfer: DemandTransfer, userName: string): void {
  const demand = findDemand(transfer);
  if (demand.state !== 'Approval_Agree' && demand.state !== 'TRANSFER_PRICE') throw '需求的状态已变更，请刷新后重试';
  const { workflowFlag, orderDemandMerchandiseDTO: line, paymentTerms, relationId } = transfer;
  const supplier = findPartner(relationId);
  const lines = line
    ? [{ ...line, paymentTerms, supplierEnterpriseId: supplier?.companyId, supplierEnterpriseName: supplier?.companyName }]
    : (transfer.orderDemandMerchandiseDTOS ?? []);
  const named = lines.map((each) => ({ ...findGoods(each.materialId), ...each }));
  if (workflowFlag !== 'TRANSFER_PRICE') orderLines(named, userName);
  const part = splitOff(demand, ({ materialId }) => named.some((each) => String(each.materialId) === String(materialId)));
  Object.assign(part, { orderDemandMerchandiseDTOS: named, state: workflowFlag ?? 'Already_Handle' });
}

const productOf = (index: number, orderQuantity: string): DemandedProduct => {
  const { productId, productName, baseUnitName, unitType } = goods[index]!;
  return { materialId: productId, productName, unitId: `u${productId}`, unitName: baseUnitName, orderQuantity, unitType };
};

function enter(state: StoredDemand['state'], department: number, days: number, content: Partial<PurchaseDemandEntry>): StoredDemand {
  const { departmentId, departmentName } = departments[department]!;
  const { staffId, staffName } = staff.find((person) => person.departmentId === departmentId)!;
  const demand = enterPurchaseDemand({ departmentId, departmentName, staffId, staffName, ...content }, daysAgo(days, '10:05'));
  passTo(state, demand.approveNo!, days);
  return Object.assign(demand, { state });
}

const ofClass = (className: string, performanceDesc: string, priceDesc: string): Partial<PurchaseDemandEntry> => {
  const { classId } = goods.find((each) => each.className === className)!;
  return { demandType: 'Not_Sure_Product', classId, className, performanceDesc, priceDesc, purpose: '生产自用' };
};
const ofProducts = (priceDesc: string, ...orderDemandItemDTOS: DemandedProduct[]): Partial<PurchaseDemandEntry> => ({
  demandType: 'Sure_Product',
  priceDesc,
  orderDemandItemDTOS,
});

const [, , third, fourth] = suppliers;

enter('Already_Fail', 6, 32, ofClass('工具', '手持式打磨机，转速可调', '每台不超过400元'));
Object.assign(enter('Already_Handle', 4, 20, ofProducts('按上次成交价', productOf(0, '60'), productOf(3, '12'))), {
  orderDemandMerchandiseDTOS: [
    {
      ...goods[0],
      materialId: goods[0]!.productId,
      orderQuantity: '60',
      unitPrice: '18.5',
      unitName: goods[0]!.baseUnitName,
      supplierEnterpriseId: third!.companyId,
      supplierEnterpriseName: third!.companyName,
      demandDeliveryTime: midnightIn(6),
      paymentTerms: {
        payTerm: 'Installment',
        payDetailList: [
          { payNumber: 1, payTime: inDays(-4), payMoney: 400 },
          { payNumber: 2, payTime: inDays(27), payMoney: 710 },
        ],
      },
    },
    {
      ...goods[3],
      materialId: goods[3]!.productId,
      orderQuantity: '12',
      unitPrice: '96',
      unitName: goods[3]!.baseUnitName,
      supplierEnterpriseId: fourth!.companyId,
      supplierEnterpriseName: fourth!.companyName,
      demandDeliveryTime: undefined,
      paymentTerms: { payTerm: 'CashOnDelivery', maxPayDayAfterReceipt: 30 },
    },
  ],
});
enter('Approval_Agree', 5, 6, ofClass('涂料', '防腐底漆，用于钢结构，干燥时间4小时以内', '比现用品牌低5%'));
enter('Approval_Agree', 7, 5, ofProducts('急用，可略高于市场价', productOf(1, '25'), productOf(4, '8')));
enter('Approval_Wait', 6, 2, ofProducts('', productOf(2, '40')));
enter('Approval_Wait', 4, 2, ofClass('瓷砖', '展厅地面，750×1500，连纹', '每片120元以内'));
enter('Submit_Wait', 3, 1, ofClass('工具', '条码扫描枪挂绳', '每条5元'));
Object.assign(enter('Submit_Wait', 8, 1, ofProducts('按协议价', productOf(5, '3.5'))), {
  orderAccessory: 'certificates/quote.pdf',
  orderAccessoryName: '供应商报价单',
});
// The platform leaves out empty fields.
Object.assign(enter('Submit_Wait', 9, 1, ofProducts('')), {
  departmentName: undefined,
  staffName: undefined,
  priceDesc: undefined,
  orderDemandItemDTOS: undefined,
});
