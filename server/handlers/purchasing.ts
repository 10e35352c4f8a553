import { suppliers } from '../world/partners';
import { departments } from '../world/staff';
import { search } from './collection';
import type { Handlers } from './handler';
import { page } from './page';

/** Who can sell something, and how they are paid. */
export const purchasing = {
  vodidiHuman: {
    selectAllMainDepartment: ({ ...body }) => page(search(departments, body), body),
  },
  vodidiSale: {
    getCompanyInfoSupplierByClass: ({ classId: _class, ...body }) => page(search(suppliers, body), body),
    queryPaydInfo: ({ supplierCompanyId }) =>
      suppliers.filter(({ companyId }) => companyId === String(supplierCompanyId)).map(({ payment }) => payment),
  },
  product: {
    // One of them may not be bought from for now.
    getNoLinkSupplierByProduct: ({ productId: _product, ...body }) =>
      page(
        search(suppliers, body).map(({ companyId, companyName, relationId, zezevaFlag }, index) => ({
          ...{ companyId, companyName, relationId, isZezeva: zezevaFlag },
          useTypeEnum: index === 2 ? 'FORBIDDEN' : 'ENABLE',
        })),
        body,
      ),
  },
} satisfies Handlers;
