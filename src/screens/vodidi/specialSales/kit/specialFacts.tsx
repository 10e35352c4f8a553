import React from 'react';
import type { SignedContract, SpecialConsignment, SpecialOrder } from '@/api/records/specialSales/specialOrders';
import { waitFor } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type Amount, knownCurrency } from '@/core/unit/money';
import { encryptedPhone } from '@/core/unit/texts';
import type { Fact } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { getisPayed, getPayTerm, logisticsCompanyMap } from '@/vocabulary/orders';
import { PreviewOrDownloadFile } from '@/components/viewer/attachments';
import { PaymentTerm } from '@/orders/OrderCells';
import { moneyOn } from '@/orders/secrecy';

/** The changes that can be made on an order's details. */
export interface OrderChanges {
  terms: Operation<SpecialOrder>;
  deposit: Operation<SpecialOrder>;
}

/** The changes that can be made on the details of a consignment that has not arrived. */
export interface ConsignmentChanges {
  driver: Operation<SpecialConsignment>;
  receiver: Operation<SpecialConsignment>;
  /** Confirms that the goods have left, if there is no button for that. */
  depart?: Operation<SpecialConsignment>;
}

/** An amount as the page's user may see it. */
export const moneyFor =
  (page: Page) =>
  (amount: Amount): string =>
    moneyOn(page)(knownCurrency(amount, { format: true }) ?? '-');

/** The contract of an order. A press opens its file, if there is one. */
function contractFact({ contractName, contractNo, wordPath }: SignedContract): Fact {
  const open = (path: string) => void waitFor('正在加载中...', () => PreviewOrDownloadFile(unit.getUploadUrl(path)));
  return {
    label: '合同',
    value: [contractName, contractNo].filter(Boolean).join(' ') || '无',
    color: wordPath ? role.action : role.quiet,
    ...(wordPath && { onPress: () => open(wordPath) }),
  };
}

/** The facts on an order's details. */
export function orderFacts(order: SpecialOrder, { terms, deposit }: Partial<OrderChanges>, page: Page): Fact[] {
  const { payTerm, isPayed, contractEditDTO, earnestMoney, discountTotalPrice, tax } = order;
  const money = moneyFor(page);
  const defineTerms = terms && changedBy(terms, order, page);
  const changeDeposit = deposit && changedBy(deposit, order, page);
  return [
    defineTerms
      ? { label: '付款条件', value: terms?.title ?? (getPayTerm(payTerm) || '定义'), ...defineTerms }
      : { label: '付款条件', render: () => <PaymentTerm order={order} money={money} /> },
    ['支付状态', getisPayed(isPayed)],
    contractFact(contractEditDTO ?? {}),
    { label: '订金', value: changeDeposit && !Number(earnestMoney) ? '添加' : money(earnestMoney), ...changeDeposit },
    ['优惠金额', money(discountTotalPrice)],
    ['销项税额', money(tax)],
  ];
}

const person = (name?: string, phone?: string): string => [name, encryptedPhone(phone)].filter(Boolean).join(' ');
/** A volume in cubic metres, or a weight in kilograms. */
export const measure = (value: unknown): string => unit.currency(Number(value), { prefix: '', fixed: 4 });

/** The facts on a consignment's details. `onMeasure` is called when the user asks for its volume. */
export function consignmentFacts(consignment: SpecialConsignment, changes: ConsignmentChanges, page: Page, onMeasure: () => void): Fact[] {
  const { lgsCompany, logisticsCompanyType = '', driverName, driverPhone, numberPlate, qutity, sumVolume, sumWeight, tax } = consignment;
  const { recipientName, recipientPhone, senderAddress } = consignment;
  const depart = changes.depart && changedBy(changes.depart, consignment, page);
  return [
    ['物流公司', lgsCompany || logisticsCompanyMap[logisticsCompanyType]],
    { label: '司机信息', value: person(driverName, driverPhone), ...changedBy(changes.driver, consignment, page) },
    ['车辆信息', numberPlate],
    { label: '收货信息', value: person(recipientName, recipientPhone), ...changedBy(changes.receiver, consignment, page) },
    ['收货地址', senderAddress],
    ['数量', String(qutity ?? 0)],
    Number(sumVolume) ? ['体积', `${measure(sumVolume)}立方米`] : { label: '体积', value: '查看', color: role.action, onPress: onMeasure },
    ['重量', Number(sumWeight) ? `${measure(sumWeight)}千克` : '-'],
    ['销项税额', moneyFor(page)(tax)],
    ...(depart ? [{ label: '在途', value: '确认货物在途', ...depart }] : []),
  ];
}
