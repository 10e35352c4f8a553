import type { CustomerFile, MaterialType, QualityFile } from '@/api/records/zezeva/tradingFiles';
import { purchasesOf } from '../../world/ordering/orderSides';
import { buyersFrom } from '../../world/zezeva/partnerRelations';
import { companyName, suppliersOf, tradingCompany, tradingPartner } from '../../world/zezeva/accounts';
import { contractFiles, customerFiles, qualityFiles, saleMaterials } from '../../world/zezeva/files';
import { welfare } from '../../world/people/welfare';
import { isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** One page of what a user's suppliers offer. `nameOf` gives the supplier of a row, if it is from one alone. */
function fromSuppliers<Row extends object>(rows: Row[], asked: object, userName: string, nameOf = (_row: Row): string | undefined => '') {
  const names = suppliersOf(userName).map(({ supplierId }) => companyName(supplierId));
  const isOffered = (row: Row): boolean => names.length > 0 && (!nameOf(row) || names.includes(nameOf(row)!));
  return page(search(rows, asked).filter(isOffered), asked);
}

/** The papers about goods. Only the user's own orders are named. */
function papersFor(userName: string): QualityFile[] {
  const numbers = purchasesOf(userName).map(({ orderNo }) => orderNo);
  return qualityFiles.map((paper) => (numbers.includes(paper.orderNo ?? '') ? paper : { ...paper, orderNo: undefined }));
}

/** The files of the user's customers. */
function ofCustomers(type: MaterialType, userName: string): CustomerFile[] {
  const seller = tradingPartner(userName);
  const own = seller && buyersFrom(seller.companyId).map(({ companyId }) => companyId);
  return customerFiles[type].filter(({ enterpriseId }) => !own || own.includes(String(enterpriseId)));
}

/** Documents that trading partners share, and the accounts for purchases. */
export const tradingFiles = {
  account: {
    saleMaterialListForBusinessMan: (body, userName) =>
      fromSuppliers(saleMaterials[body.materialType], body, userName, (material) => material.companyName),
    getWelfarePage: (body, userName) => fromSuppliers(welfare[body.welfareType], body, userName),
  },
  vodidiInspection: {
    getSaleMaterialCustomerPage: (body, userName) => fromSuppliers(papersFor(userName), body, userName, (paper) => paper.customerName),
  },
  vodidiOrder: {
    getContractSale: (body, userName) => page(search(contractFiles[tradingCompany(userName)] ?? [], body), body),
    zezevaQueryPage: (body, userName) => page(search(ofCustomers(body.fileType, userName), body).filter(isWithin(body)), body),
    zezevaQueryPageDown: ({ customerName, ...body }, userName) =>
      page(unique(search(ofCustomers(body.fileType, userName), { enterpriseName: customerName }), 'enterpriseId'), body),
  },
} satisfies Handlers;
