import { account } from '@/api/account';
import { pagedAs } from '@/api/endpoint';
import { choices } from '@/components/form/lookup';
import { matching } from '@/components/picker/choice';
import { detailOf, listOf } from '@/documents/screens';
import { partnerName } from '@/vocabulary/partners';
import { contractsOf } from '../../saleProjects/contract/contracts';

const purchaseContracts = contractsOf({
  title: '采购合同',
  type: 'Purchase_Contract',
  partner: '供应商',
  partners: () =>
    pagedAs(account.getChildCompany, async (params) => {
      const companies = choices(account.getChildCompany, partnerName, ({ companyId }) => companyId ?? '');
      // The server ignores the search text, so its answer is searched here.
      const { itemList } = (await companies(params)) as { itemList: { label: string }[] };
      return { itemList: matching(itemList, params['companyName']), currentPage: 1, totalPage: 1 };
    }),
});

export const VodidiPurchaseSupplierContract = listOf(purchaseContracts);
export const VodidiPurchaseSupplierContractDetail = detailOf(purchaseContracts);
