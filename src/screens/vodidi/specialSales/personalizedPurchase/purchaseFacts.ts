import { accountHelpers } from '@/api/accountHelpers';
import type { CustomPurchase } from '@/api/records/specialSales/customPurchases';
import type { SpecialConsignment, SpecialOrder } from '@/api/records/specialSales/specialOrders';
import type { ProductLine } from '@/components/card/KtProductItem';
import { tellUnread } from '@/core/overlay/unread';
import type { Fact, Tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { EditDelivery } from '@/orders/shipping/EditDelivery';
import { OrderBody } from '@/orders/OrderBody';
import { consignmentFacts } from '@/orders/orderFacts';
import { goodsOf, warehouseFacts } from '@/orders/orderGoods';
import { consignmentChanges } from '@/orders/orderOperations';
import { addressParts } from '@/core/regions';
import { progressFacts, readProgress } from '../kit/productionProgress';
import { orderFacts } from '../kit/specialFacts';
import { detailLine } from '../kit/specialLines';
import { isConsigned, type StateTab } from '../kit/stateTabs';

/** The contact and the address where the goods are installed. */
function installFacts({ itemNumber, customizeInstallAddressDTO }: CustomPurchase): Fact[] {
  const { contactPerson, contactPhone, province, city, area, address } = customizeInstallAddressDTO ?? {};
  return [
    ['项目单号', itemNumber],
    ['安装联系人', [contactPerson, contactPhone].filter(Boolean).join(' ')],
    ['安装地址', addressParts(province, city, area, address).join('')],
  ];
}

const { driver, address } = consignmentChanges(({ connectionFlag }) => connectionFlag === 'connect');
const changes = { driver, sender: address('发货地址', EditDelivery) };

/** The details of custom-made purchases: their supplier, and their progress while they are being made. */
export function ownDetails(state: StateTab): Partial<Tab<any>> {
  const lines = (doc: SpecialOrder | SpecialConsignment, page: Page): ProductLine[] =>
    goodsOf(doc).map((line) => {
      const shown = detailLine(line, state);
      return { ...shown, expandList: [...warehouseFacts(line, page), ...(shown.expandList ?? []), ...progressFacts(line)] };
    });
  if (isConsigned(state)) {
    const facts = (doc: SpecialConsignment, page: Page): Fact[] =>
      consignmentFacts([state.number[0], doc.deliveryApplyNo], doc, changes, page);
    return {
      Body: OrderBody,
      // The order's number is one of the facts.
      onDetail: { caption: undefined, lines, facts, complete: (docs) => accountHelpers.getCompanyListByIds(docs, 'supplierEnterpriseId') },
    };
  }
  const isMade = state.value === 'MAKING_ORDER_STATUS';
  const withKnownProgress = async (orders: SpecialOrder[], page: Page): Promise<SpecialOrder[]> => {
    try {
      return await readProgress(orders, page);
    } catch (reason) {
      tellUnread(reason);
      // oxlint-disable-next-line local/unknown-is-not-none -- the order can be read without its progress, which then isn't shown.
      return orders;
    }
  };
  const complete = async (orders: SpecialOrder[], page: Page): Promise<SpecialOrder[]> =>
    accountHelpers.getCompanyListByIds(isMade ? await withKnownProgress(orders, page) : orders, 'supplierEnterpriseId');
  return {
    onDetail: { lines, complete, facts: (order: CustomPurchase, page) => [...installFacts(order), ...orderFacts(order, {}, page)] },
  };
}
