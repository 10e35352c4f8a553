import type { Contract, ContractableOrder, ContractedOrder, ContractEntry, ContractType } from '@/api/records/saleProjects/contracts';
import { textOf } from '@/components/form/entries';
import type { Chosen, UploadEntry, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';

/** The values of the dialog. */
export interface ContractForm {
  contractName?: Choice;
  /** The other company. */
  customerName?: Choice;
  /** The orders of the contract. */
  billNo?: { value?: Chosen<ContractableOrder>[] };
  contractNo?: Choice;
  versionNumber?: Choice;
  signedAt?: Choice;
  signedDate?: Choice;
  file?: UploadEntry[];
}

/** The orders of a contract. A text that cannot be read names none. */
function ordersOf({ orderJosn }: Contract): ContractedOrder[] {
  try {
    const orders: unknown = JSON.parse(orderJosn || '[]');
    return Array.isArray(orders) ? orders : [];
  } catch {
    return [];
  }
}

export const orderNumbersOf = ({ orderNo }: Contract): string[] => (orderNo ?? '').split(',').filter(Boolean);

/** An existing contract, as the dialog holds it. */
export const toForm = (contract: Contract): GivenValues<ContractForm> => {
  const { contractName, customerName, customerId, contractNo, version, signedAt, signedDate, wordPath } = contract;
  return {
    contractName,
    contractNo,
    versionNumber: version,
    signedAt,
    signedDate,
    customerName: customerName ? { label: customerName, value: customerId } : undefined,
    billNo: ordersOf(contract).map((order) => ({ ...order, label: order.orderNo ?? '', value: order.orderNo ?? '' })),
    file: wordPath ? [wordPath] : [],
  };
};

const numbersOf = (orders: { orderNo?: string }[]): string => orders.map(({ orderNo }) => orderNo ?? '').join(',');

/** The orders as they came, if neither they nor the customer were changed: those that the dialog couldn't read must not be lost. */
function untouchedOrders(contract: Contract, { customerName, billNo }: ContractForm): Partial<ContractEntry> | undefined {
  const { customerId, orderJosn, orderNo } = contract;
  const known = ordersOf(contract);
  const isUntouched = isSame(customerName?.value, customerId) && numbersOf(billNo?.value ?? []) === numbersOf(known);
  if (!isUntouched) return undefined;
  // If the text has no readable orders, their numbers come from a field beside it.
  const numbered = orderNumbersOf(contract).map((number) => ({ orderNo: number }));
  return { orderJosn, orderNo, ...(!known.length && { contractNoDetailDTOS: numbered }) };
}

/** A contract as the server takes it: a new one, or one that is changed. */
export function contractBody(contractTypeEnum: ContractType, values: ContractForm, changed?: Contract): ContractEntry {
  const orders = (values.billNo?.value ?? []).map(({ money, initialTotalPrice, orderNo }) => ({
    money: money ?? initialTotalPrice,
    orderNo: orderNo ?? '',
  }));
  return {
    contractTypeEnum,
    contractType: 'UPLOAD',
    billTypeId: 128,
    contractName: textOf(values.contractName),
    contractNo: textOf(values.contractNo),
    version: textOf(values.versionNumber),
    customerId: values.customerName?.value,
    customerName: values.customerName?.label ?? '',
    signedAt: textOf(values.signedAt),
    signedDate: unit.formatDate(values.signedDate?.value),
    contractNoDetailDTOS: orders,
    orderJosn: JSON.stringify(orders),
    orderNo: numbersOf(orders),
    ...(changed && untouchedOrders(changed, values)),
    wordPath: filePaths(values.file)[0] ?? '',
  };
}
