import type { ExportQuery, ExportState, PackingChoiceQuery } from '@/api/exportOrders';
import type { TradeProduct } from '@/api/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { Choice, ChoiceLoader, FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { withRel } from '@/components/page/permissions';
import { getProductShowName } from '@/core/productTexts';
import type { Page } from '@/documents/operation';
import { isPacking, isTransport } from './exportStates';

/** A product with its packing, which stands below it. */
export function searchLabel({ productName, packageValueList, packageJsonValue, packingUnitDTO }: TradeProduct): string {
  const { packageValue, smallUnitName, packingName } = packingUnitDTO ?? {};
  const packing = [packageValue, smallUnitName, packingName].filter(Boolean).join(` \n${' '.repeat(18)}`);
  return getProductShowName([productName, packageValueList || packageJsonValue, packing]);
}

/** Choices that read the same are offered once. */
const withoutRepeats =
  (load: ChoiceLoader): ChoiceLoader =>
  async (params) => {
    const { rows, page, pages, total } = readPage<Choice>(await load(params));
    const labels = new Set<string | undefined>();
    const isFirst = ({ label }: Choice): boolean => !labels.has(label) && Boolean(labels.add(label));
    return { itemList: rows.filter(isFirst), currentPage: page, totalPage: pages, totalNum: total };
  };

/** How a state is asked for. Transports have one of their own. */
export const stateQuery = (state?: ExportState): Pick<ExportQuery, 'exportOrderStatus' | 'transportStatus'> =>
  isTransport(state) ? { transportStatus: state } : { ...(state && { exportOrderStatus: state }) };

const paging = { currentPageName: 'pageIndex', params: { pageIndex: 1, pageSize: 20 } } as const;

export const searchFields =
  (state?: ExportState) =>
  ({ permissions: { perSearchRel } }: Page): FormField[] => {
    const fields = (customers: ChoiceLoader, products: ChoiceLoader): FormField[] => [
      choiceField('客户名称', 'customer', 'customerName', customers, paging),
      choiceField('商品信息', 'product', 'productName', products, paging),
    ];
    if (isPacking(state)) {
      const more = (queryType: PackingChoiceQuery['queryType']) => () =>
        withRel({ queryType, ...(state === 'PACKING_FOR_APPROVAL' && { status: state }) }, perSearchRel);
      return fields(
        choices(vodidiInternational.exportOrderFindCustomerFix, 'customerName', 'customerId', more('CUSTOMER_NAME')),
        choices(vodidiInternational.productPull, searchLabel, 'productId', more('CLASS_NAME')),
      );
    }
    const { exportOrderFindCustomer, exportOrderFindCustomerAll } = vodidiInternational;
    const { exportOrderFindProduct, exportOrderFindProductAll, exportTransportFindProduct } = vodidiInternational;
    const findProducts = isTransport(state) ? exportTransportFindProduct : state ? exportOrderFindProduct : exportOrderFindProductAll;
    const more = () => withRel(stateQuery(state), perSearchRel);
    return fields(
      choices(state ? exportOrderFindCustomer : exportOrderFindCustomerAll, 'customerName', 'customerId', more),
      withoutRepeats(choices(findProducts, searchLabel, 'productId', more)),
    );
  };
