import { account } from '@/api/account';
import { choices, unpaged } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { type Choice, matching } from '@/components/picker/choice';
import { detailOf, listOf } from '@/documents/screens';
import { partnerName } from '@/vocabulary/partners';
import { contractsOf } from '../../saleProjects/contract/contracts';

const purchaseContracts = contractsOf({
  title: '采购合同',
  type: 'Purchase_Contract',
  partner: '供应商',
  partners: () => {
    const companies = unpaged(choices(account.getChildCompany, partnerName, ({ companyId }) => companyId ?? ''));
    // The server ignores the typed text, so its answer is searched here.
    return async (asked) => matching(readPage<Choice>(await companies(asked)).rows, asked['companyName']);
  },
});

export const VodidiPurchaseSupplierContract = listOf(purchaseContracts);
export const VodidiPurchaseSupplierContractDetail = detailOf(purchaseContracts);
