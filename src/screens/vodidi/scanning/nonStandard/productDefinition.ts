import { call } from '@/api/endpoint';
import type { DefinedProduct, ProductDefinition } from '@/api/records/scanning/productDefinitions';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { dialog } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { listOf } from '@/documents/screens';
import { adding, editing } from '@/documents/usual';
import { toSource } from './definedProducts';
import { DefinitionDialog } from './DefinitionDialog';

const add = adding({
  needed: 'never',
  ask: ({ permissions }) => dialog(DefinitionDialog, { title: '新增', rel: permissions.perSearchRel }),
  send: (definition: ProductDefinition) => call(vodidiBarcode.addNonStandardsProducts, definition),
});

const edit = editing({
  needed: 'never',
  stays: false,
  ask: async (given: ProductDefinition, { permissions, read }) => {
    const jobs = await read(call(vodidiBarcode.listBarcodeJobs, { customerId: given.customerId }));
    const head = { ...toSource(given), jobs };
    return dialog(DefinitionDialog, { title: '修改', given: { head, lines: given.items }, rel: permissions.perSearchRel });
  },
  send: ({ nonStandardProductsIds }, definition: ProductDefinition) =>
    call(vodidiBarcode.updateStandardsProducts, { ...definition, nonStandardProductsIds }),
});

const shown = ({ productName, quantity, unitName, unitBarcodeName }: DefinedProduct) => ({
  productName,
  quantity: `${quantity ?? '--'}${unitName ?? ''}`,
  statusText: unitBarcodeName,
});

/** The products of orders that are not to their standard. */
const productDefinition: Kind<ProductDefinition> = {
  title: '非标产品定义',
  add,
  tabs: [
    tab({
      title: '全部',
      list: call(vodidiBarcode.listNonStandardsProducts, {}),
      detail: noDetail,
      search: () => [
        { type: 'input', title: '客户名称', name: 'customerName' },
        { type: 'input', title: '订单号', name: 'orderNo' },
      ],
      owner: ({ customerName }) => ({ company: { name: customerName ?? '' } }),
      headFacts: ({ orderNo, manufactureNo }) => [
        ['订单号', orderNo],
        ['制令单号', manufactureNo],
      ],
      lines: ({ items }) => (items ?? []).map(shown),
      operations: [edit],
    }),
  ],
};

export const VodidiStorageNonStandardProduct = listOf(productDefinition);
