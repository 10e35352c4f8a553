/*
 * Asks for a sale in one form, whose values hold the terms shared by all lines as well as the next
 * product. The dialog receives add to put a product into the lines and price to have the server
 * price them. The answer brings new lines and one total for the order, which is kept in state here
 * because it belongs to no single line. On submit, entryOf makes the entry from the lines and the
 * values.
 */
import React from 'react';
import type { ManagerSale, PricedProduct, SaleEntry } from '@/api/records/group/managerSales';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import { type PricedLines, PricedLinesDialog } from '@/components/business/PricedLinesDialog';
import { formatQuantity } from '@/components/card/KtProductListBottom';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { telling } from '@/components/form/LinesForm';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { termsByCode, toPayTerm } from '@/vocabulary/orders';
import { productPage } from '@/orders/entry/lookups';
import type { Partner } from '@/orders/goods/orderRecords';
import { pagedAs } from '@/api/endpoint';
import { memberCompanies } from '../kit/groupLists';
import {
  addProduct,
  changeQuantity,
  checkDays,
  checkOf,
  type EnteredSale,
  entryOf,
  linesOf,
  paidLater,
  productLine,
  totalOf,
} from './saleLines';

interface Props extends Asked<SaleEntry> {
  /** The sale that is changed, and its customer in the form of a choice. */
  sale?: ManagerSale;
  /**
   * Used for the starting values alone; afterwards the customer is read from the form.
   */
  customer?: Partner;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

/** The first values of the dialog for a saved sale. */
function givenBy(sale: ManagerSale, customer?: Partner) {
  const { childrenCompanyName, childrenCompanyId, payCategory, maxPayDayAfterReceipt } = sale;
  // Both codes pass through toPayTerm, so a saved term and a term of the list are compared in the
  // same form. If none matches, payTerm is undefined and the picker has no choice.
  const values = {
    childrenCompanyName: { label: childrenCompanyName || '-', value: childrenCompanyId },
    customer,
    payTerm: termsByCode.find(({ value }) => toPayTerm(value) === toPayTerm(payCategory)),
    maxPayDayAfterReceipt: maxPayDayAfterReceipt ?? '',
  };
  return { lines: linesOf(sale), values };
}

/** Asks for a sale on behalf of one of the group's companies. The server calculates the prices of all lines together. */
export function SaleDialog({ sale, customer: buyer, rel, onSubmit, close }: Props): React.ReactNode {
  // Starts with the total of the saved sale. After that, only price changes it.
  const [total, setTotal] = React.useState(() => totalOf(sale ?? {}));
  // Worked out on the first render only, so later changes of the props don't replace what the user
  // has entered.
  const [given] = React.useState(() => sale && givenBy(sale, buyer));

  const fields = ({ lines, values }: PricedLines<PricedProduct, EnteredSale>): FormField<EnteredSale>[] => {
    const { childrenCompanyName: member, customer, payTerm, product } = values;
    // The shared terms apply to every line, so they are locked once there is one. For a saved sale
    // they stay locked even if all its lines are removed; products can still be added.
    const disabled = Boolean(sale) || lines.length > 0;
    const customers = choices(vodidiSale.getCompanyInfoAll, 'companyName', ({ companyId }) => String(companyId));
    // The query depends on the customer and the company, which is why both of these fields empty
    // the product.
    const products: ChoiceLoader = pagedAs(productPage, (params) =>
      productPage({
        ...params,
        orderType: 'Sale',
        purchaserId: customer?.value,
        enterpriseId: member?.value,
        connectionFlag: customer?.connectionFlag,
      }),
    );
    // The field for the days exists only while the term is paidLater. The payment term empties it,
    // so that days entered for one term aren't kept for another. It is marked but not required by
    // the form; checkDays looks at it when a product is added.
    return [
      {
        ...choiceField('成员单位', 'childrenCompanyName', 'childrenCompanyName', memberCompanies, { placeholder: '请选择成员单位' }),
        required: true,
        disabled,
        empties: ['product'],
      },
      {
        ...choiceField('客户名称', 'customer', 'condition', customers, { placeholder: '请选择客户名称' }),
        required: true,
        disabled,
        empties: ['product'],
      },
      {
        type: 'picker',
        title: '付款条件',
        name: 'payTerm',
        required: true,
        disabled,
        attr: { items: termsByCode, placeholder: '请选择付款条件' },
        empties: ['maxPayDayAfterReceipt'],
      },
      ...(payTerm?.value === paidLater
        ? [
            {
              type: 'input',
              title: '货到付款时间',
              name: 'maxPayDayAfterReceipt',
              isMarked: true,
              disabled,
              number: 'byScreen',
              attr: { placeholder: '请填写', suffix: '天' },
            } as const,
          ]
        : []),
      {
        ...choiceField('商品信息', 'product', 'condition', products, {
          placeholder: '请选择商品信息',
          // Without a customer, the query would go out with no purchaserId.
          refusal: () => (customer?.value ? undefined : '请先选择客户名称'),
        }),
        required: true,
        empties: ['price', 'orderNum'],
      },
      { type: 'input', title: '单价', name: 'price', required: true, number: 'byScreen', attr: { placeholder: '请填写', suffix: '元' } },
      {
        type: 'input',
        title: '采购量',
        name: 'orderNum',
        required: true,
        number: 'byScreen',
        attr: { placeholder: '请填写', suffix: product?.packingUnitDTO?.packingName || getBaseUnitName(product) },
      },
    ];
  };

  // The new lines are returned only after the days have been checked, so if checkDays throws, the
  // caller gets no lines.
  const add = (lines: PricedProduct[], entered: EnteredSale): PricedProduct[] => {
    const added = addProduct(lines, entered);
    // For a saved sale, the days are changed with its other terms, on its details.
    if (!sale) checkDays(entered);
    return added;
  };

  // All lines are sent each time, not just the changed one, and the server's lines take their
  // place. If the request fails, the total isn't touched and keeps its last value.
  const price = async (lines: PricedProduct[], values: EnteredSale): Promise<PricedProduct[]> => {
    const answer = await vodidiOrder.addGroupOrderCheck(withRel(checkOf(lines, values), rel));
    // A missing total gives NaN, which becomes 0 here, so the state is always a number.
    setTotal(Number(answer?.orderTotalPrice) || 0);
    return answer?.orderMerchandiseDTO ?? [];
  };

  // The footer's quantity is the sum over the lines, so 3 and 4 show as 7, but its total ignores
  // the lines and returns the state that price has set. The entry is built inside the function
  // given to telling, so errors from entryOf arise there, together with those of onSubmit.
  return (
    <PricedLinesDialog<PricedProduct, EnteredSale>
      title={sale ? '修改' : '新增'}
      fields={fields}
      shared={['childrenCompanyName', 'customer', 'payTerm', 'maxPayDayAfterReceipt']}
      given={given}
      add={add}
      changeQuantity={changeQuantity}
      price={price}
      isPricedAsAWhole
      show={productLine}
      quantity={(lines) =>
        formatQuantity(unit.currency(unit.math.add(0, ...lines.map(({ orderQuantity }) => orderQuantity)), { prefix: '' }))
      }
      total={() => total}
      refusal="请添加商品后提交"
      onSubmit={({ lines, values }) => telling(() => onSubmit(entryOf(lines, values)))}
      close={close}
    />
  );
}
