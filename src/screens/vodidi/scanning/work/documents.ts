import type { BillType } from '@/api/common';
import { billTypeLookup } from '@/api/billTypeLookup';
import type { ScanDocument } from '@/api/records/scanning/scanning';
import { type Endpoint, type PageOf, pagedAs } from '@/api/endpoint';
import type { Chosen } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { readPage } from '@/components/list/readPage';

/** A record with the type of its bill, once that is known. */
export type WithType<Record> = Record & { billNoInfo?: BillType };

export type DocumentChoice = Chosen<WithType<ScanDocument>>;

/** "销售订单：XS202612230007" */
export const named = (name: string | undefined, number: string): string => (name ? `${name}：${number}` : number);

export const labelOf = ({ billNoInfo, sn }: DocumentChoice): string => named(billNoInfo?.billTypeName, sn ?? '');

/** The documents that can be worked on. `more` says of which kind they are. */
export const documentChoices =
  <Body extends object>(load: Endpoint<Body, PageOf<ScanDocument>>, more: NoInfer<Body>) =>
  (): ChoiceLoader =>
    pagedAs(load, async (asked) => {
      const { rows, page, pages, total } = readPage(await load({ ...asked, ...more }));
      const documents = await billTypeLookup.selectBillTypeByBillNos(rows, { billNo: 'sn' });
      return {
        itemList: documents.map((document) => ({ ...document, label: document.sn ?? '', value: document.sn ?? '' })),
        currentPage: page,
        totalPage: pages,
        totalNum: total,
      };
    });
