import { suppliers } from '../world/partners';
import { papers, supplierFiles } from '../world/supplierFiles';
import { departments } from '../world/staff';
import { collection, isWithin, search, unique } from './collection';
import type { Handlers } from './handler';
import { page } from './page';

const files = collection(supplierFiles, 'id');

/** Who can sell something, how they are paid, and what is known of them. */
export const purchasing = {
  vodidiHuman: {
    selectAllMainDepartment: ({ ...body }) => page(search(departments, body), body),
  },
  account: {
    getChildCompany: () => suppliers.map(({ companyId, companyName, shortname }) => ({ companyId, companyName, shortname })),
  },
  vodidiInspection: {
    listSupplierFilePage: (body) =>
      page(
        search(supplierFiles, body).filter(({ createDate }) => isWithin(body)({ createDate: createDate ?? undefined })),
        body,
      ),
    listFileName: ({ fileName, ...body }) => page(search(supplierFiles, { ...body, name: fileName }), body),
    getFactoryIPString: ({ certificateId }) => papers[certificateId],
    updateSupplierFile: files.change,
    deleteSupplierFile: files.remove('ids'),
  },
  vodidiOrder: {
    getSupPageDown: (body) => page(unique(search(supplierFiles, body), 'supplierId'), body),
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
