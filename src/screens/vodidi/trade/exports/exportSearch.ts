import type { ExportQuery, ExportState, PackingChoiceQuery } from '@/api/records/trade/exportOrders';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { pagedAs } from '@/api/endpoint';
import { productLabel } from '../entry/entrySides';
import { isPacking, isTransport } from './exportStates';

/** Choices with the same text are offered once. */
const withoutRepeats = (load: ChoiceLoader): ChoiceLoader =>
  pagedAs(load, async (params) => {
    const { rows, page, pages, total } = readPage<Choice>(await load(params));
    return { itemList: unit.objectArrayReduce(rows, 'label'), currentPage: page, totalPage: pages, totalNum: total };
  });

/** The query for a state. Transports have a field of their own for it. */
export const stateQuery = (state?: ExportState): Pick<ExportQuery, 'exportOrderStatus' | 'transportStatus'> =>
  isTransport(state) ? { transportStatus: state } : { ...(state && { exportOrderStatus: state }) };

export const searchFields =
  (state?: ExportState) =>
  ({ permissions: { perSearchRel } }: Page): FormField[] => {
    const fields = (customers: ChoiceLoader, products: ChoiceLoader): FormField[] => [
      choiceField('客户名称', 'customer', 'customerName', customers),
      choiceField('商品信息', 'product', 'productName', products),
    ];
    if (isPacking(state)) {
      const more = (queryType: PackingChoiceQuery['queryType']) => () =>
        withRel({ queryType, ...(state === 'PACKING_FOR_APPROVAL' && { status: state }) }, perSearchRel);
      return fields(
        choices(vodidiInternational.exportOrderFindCustomerFix, 'customerName', 'customerId', more('CUSTOMER_NAME')),
        choices(vodidiInternational.productPull, productLabel, 'productId', more('CLASS_NAME')),
      );
    }
    const { exportOrderFindCustomer, exportOrderFindCustomerAll } = vodidiInternational;
    const { exportOrderFindProduct, exportOrderFindProductAll, exportTransportFindProduct } = vodidiInternational;
    const findProducts = isTransport(state) ? exportTransportFindProduct : state ? exportOrderFindProduct : exportOrderFindProductAll;
    const more = () => stateQuery(state);
    return fields(
      choices(state ? exportOrderFindCustomer : exportOrderFindCustomerAll, 'customerName', 'customerId', more),
      withoutRepeats(choices(findProducts, productLabel, 'productId', more)),
    );
  };
