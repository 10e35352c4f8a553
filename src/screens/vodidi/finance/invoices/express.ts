import { common } from '@/api/common';
import { call } from '@/api/endpoint';
import type { InvoiceExpress } from '@/api/records/finance/invoices';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';

interface Step {
  /** One character as the symbol of the step. */
  mark: string;
  title: string;
  subtitle?: string;
  time: string;
  isCurrent: boolean;
}

/** The present step of each state. All other states count as received. */
const places: Record<string, number> = { WAIT_RECEIPT: 3, WAIT_COLLECT: 2, SEND: 1 };

/** The steps of a paper invoice on its way, the newest first. */
export function stepsOf({ status, consigneeMessage, ...times }: InvoiceExpress): Step[] {
  const current = places[status ?? ''] ?? 0;
  const steps = [
    { mark: '收', title: `收票地址: ${consigneeMessage ?? ''}`, date: times.receiveTime },
    { mark: '运', title: '快递运输中', subtitle: current < 2 ? '您的发票正在邮寄途中' : undefined, date: times.sendTime },
    { mark: '揽', title: '已揽件', date: times.collectTime },
    { mark: '开', title: '已开票', date: times.createDate },
  ];
  return steps.map(({ date, ...step }, index) => ({
    ...step,
    time: unit.formatDate(date, 'YYYY.MM.DD HH:mm'),
    isCurrent: index === current,
  }));
}

/** Adds the address to an invoice that only has the codes of its regions. */
export async function withAddress<Express extends InvoiceExpress>(express: Express, page: Pick<Page, 'read'>): Promise<Express> {
  const { consigneeMessage, pkProvinece, pkMarket, pkRegion, detailedAddress } = express;
  if (consigneeMessage) return express;
  const regions = (await page.read(call(common.getAllLocationList, {}))) ?? [];
  const nameOf = (code: unknown): string => regions.find(({ adCode }) => String(adCode) === String(code))?.name ?? '';
  const parts = [nameOf(pkProvinece), nameOf(pkMarket), nameOf(pkRegion), detailedAddress ?? ''];
  return { ...express, consigneeMessage: parts.join(' ') };
}
