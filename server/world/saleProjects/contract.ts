import type { Contract, ContractEntry, ContractPartner } from '@/api/records/saleProjects/contracts';
import { billNumber, daysAgo } from '../dates';
import { orders, type StoredOrder } from '../ordering/orders';
import { customers, type PartnerRecord, suppliers } from '../partners';
import { refuse } from '../record';

/** Signed contracts with customers and suppliers. */

export type StoredContract = Contract & Pick<ContractEntry, 'contractTypeEnum'>;

export const contracts: StoredContract[] = [];
let lastId = 67_000;

/** The number of the next contract. */
export const nextContractNo = (date = new Date()): string => billNumber('HT', String(lastId + 1).slice(-4), date);

const refuseTwice = ({ contractId, contractNo }: Contract): void => {
  if (contracts.some((other) => other.contractNo === contractNo && other.contractId !== contractId)) throw '合同编号已存在，请修改后提交';
};

export function signContract(entry: ContractEntry): StoredContract {
  refuseTwice(entry);
  const contract = { ...entry, contractId: String(++lastId) };
  contracts.unshift(contract);
  return contract;
}

export function findContract({ contractId, contractNo }: Contract): StoredContract {
  return (
    contracts.find((each) => (contractId ? each.contractId === String(contractId) : each.contractNo === contractNo)) ??
    refuse('合同不存在或已被删除')
  );
}

export function changeContract(entry: ContractEntry): void {
  const contract = findContract({ contractId: entry.contractId });
  refuseTwice(entry);
  Object.assign(contract, entry);
}

/** Foreign customers, which only contracts use. */
export const customersAbroad: ContractPartner[] = [
  { companyId: '2901', companyName: 'Nordlys Interiør AS', shortName: 'Nordlys', customerType: 'INTERNATIONAL' },
  { companyId: '2902', companyName: 'Casa Verde Lda', shortName: undefined, customerType: 'INTERNATIONAL' },
];

const isAccepted = ({ orderStatus }: StoredOrder): boolean =>
  !['PENDING_REVIEW_ORDER_STATUS', 'INVALID_ORDER_STATUS'].includes(orderStatus);

const partnerOf = ({ orderType, ...order }: StoredOrder): unknown =>
  order[orderType === 'Sale' ? 'customerEnterpriseId' : 'supplierEnterpriseId'];

/** The accepted orders of a partner that have no contract, or one with these numbers. */
export const contractableOrders = (companyId: unknown, own: string[] = []): StoredOrder[] => {
  const contracted = contracts.flatMap(({ orderNo }) => (orderNo ?? '').split(',')).filter((orderNo) => !own.includes(orderNo));
  return orders.filter((order) => isAccepted(order) && partnerOf(order) === String(companyId) && !contracted.includes(order.orderNo));
};

function enter(contractName: string, partner: PartnerRecord, orderCount: number, days: number, more?: Partial<ContractEntry>): void {
  const { companyId: customerId, shortname: customerName } = partner;
  const chosen = contractableOrders(customerId).slice(0, orderCount);
  const contractNoDetailDTOS = chosen.map((order) => ({ money: order['orderDealTotalPrice'] as number, orderNo: order.orderNo }));
  const date = daysAgo(days);
  signContract({
    contractTypeEnum: 'Sales_Contract',
    contractType: 'UPLOAD',
    billTypeId: 128,
    contractName,
    contractNo: nextContractNo(date),
    version: 'V1.0',
    customerId,
    customerName,
    contractNoDetailDTOS,
    signedAt: '上海市',
    signedDate: date.toLocaleDateString('sv'),
    orderJosn: JSON.stringify(contractNoDetailDTOS),
    orderNo: chosen.map(({ orderNo }) => orderNo).join(','),
    wordPath: 'contracts/框架协议.docx',
    ...more,
  });
}

const purchase = { contractTypeEnum: 'Purchase_Contract' } as const;
enter('防水材料年度采购合同', suppliers[12]!, 0, 20, purchase);
enter('瓷砖采购合同', suppliers[0]!, 2, 8, purchase);
// The list of orders in this contract can't be read.
enter('五金采购合同', suppliers[1]!, 0, 3, { ...purchase, orderJosn: '[{"orderNo":', orderNo: billNumber('CG', 1, daysAgo(23)) });

enter('青石工程瓷砖供货合同', customers[7]!, 0, 40, { customerId: '2901', customerName: 'Nordlys(G)', wordPath: 'contracts/signed.pdf' });
// The platform leaves out empty fields.
enter('旧合同补录', customers[4]!, 0, 33, {
  version: undefined,
  signedAt: undefined,
  signedDate: undefined,
  wordPath: undefined,
  orderJosn: undefined,
  orderNo: undefined,
  customerName: undefined,
});
enter('年度涂料采购框架合同', customers[0]!, 1, 12, { signedDate: daysAgo(12).getTime() });
enter('展厅装修材料合同', customers[14]!, 2, 5);
