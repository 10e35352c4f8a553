import type { CustomerFile, MaterialType } from '@/api/records/zezeva/tradingFiles';
import { buyersFrom } from '../../world/zezeva/partnerRelations';
import { suppliersOf, tradingCompany, tradingPartner } from '../../world/zezeva/accounts';
import { contractFiles, customerFiles, qualityFiles, saleMaterials } from '../../world/zezeva/files';
import { welfare } from '../../world/people/welfare';
import { isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** One page of suppliers' files. Empty for a user without suppliers. */
const fromSuppliers = <Row extends object>(rows: Row[], asked: object, userName: string) =>
  page(suppliersOf(userName).length ? search(rows, asked) : [], asked);

/** The files of the user's customers. */
function ofCustomers(type: MaterialType, userName: string): CustomerFile[] {
  const seller = tradingPartner(userName);
  const own = seller && buyersFrom(seller.companyId).map(({ companyId }) => companyId);
  return customerFiles[type].filter(({ enterpriseId }) => !own || own.includes(String(enterpriseId)));
}

/** Documents that trading partners share, and the accounts for purchases. */
export const tradingFiles = {
  account: {
    saleMaterialListForBusinessMan: (body, userName) => fromSuppliers(saleMaterials[body.materialType], body, userName),
    getWelfarePage: (body, userName) => fromSuppliers(welfare[body.welfareType], body, userName),
  },
  vodidiInspection: { getSaleMaterialCustomerPage: (body, userName) => fromSuppliers(qualityFiles, body, userName) },
  vodidiOrder: {
    getContractSale: (body, userName) => page(search(contractFiles[tradingCompany(userName)] ?? [], body), body),
    zezevaQueryPage: (body, userName) => page(search(ofCustomers(body.fileType, userName), body).filter(isWithin(body)), body),
    zezevaQueryPageDown: ({ customerName, ...body }, userName) =>
      page(unique(search(ofCustomers(body.fileType, userName), { enterpriseName: customerName }), 'enterpriseId'), body),
  },
} satisfies Handlers;
