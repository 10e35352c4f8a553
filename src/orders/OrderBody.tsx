import React from 'react';
import type { Consignment, Order } from '@/api/records/ordering/orders';
import type { DatedOrder } from '@/api/records/ordering/shipping';
import { tellUnread } from '@/core/overlay/unread';
import { DocumentBody } from '@/documents/DocumentBody';
import { type BodyProps, valueOf } from '@/documents/kind';
import { calculateVolumeAndWeight, measuredLine, sumOf } from './shipping/volumes';
import { type Dating, deliveryDates, withDates } from './shipping/deliveryDates';
import { linesOf } from './orderGoods';

/** What is looked up for a document that is drawn already. A failure is told, and changes nothing. */
function useLater<Answer>(ask: () => Promise<Answer> | undefined, asked: unknown[]): Answer | undefined {
  const [answer, setAnswer] = React.useState<Answer>();
  React.useEffect(() => {
    let isCurrent = true;
    ask()?.then((found) => {
      // There may be hundreds of lines to draw again, and presses are answered meanwhile.
      if (isCurrent) React.startTransition(() => setAnswer(found));
    }, tellUnread);
    return () => void (isCurrent = false);
    // oxlint-disable-next-line react/exhaustive-deps -- what is asked for follows from these.
  }, asked);
  return answer;
}

const measuredLines = (doc: Order & Consignment) =>
  linesOf(doc).flatMap((line) => [
    measuredLine({ packingConfirm: doc.packingConfirm, ...line }, line.businessQuantity ?? 0, 0, doc.supplierEnterpriseId),
    ...(line.orderMerchandiseDTOList ?? []).map((child) => measuredLine(child, child.businessQuantity ?? 0, 0, doc.supplierEnterpriseId)),
  ]);

interface Asked {
  dated?: Dating;
  /** Whether volume and weight are asked for. */
  isMeasured?: (doc: Order & Consignment) => boolean;
}

/** The details of an order, with volume and weight as soon as the server has worked them out. */
export function OrderBody<Doc extends Order | Consignment>({
  dated,
  isMeasured = () => true,
  ...props
}: BodyProps<Doc> & Asked): React.ReactNode {
  const { doc, page, tab } = props;
  const figures = useLater(() => {
    const lines = isMeasured(doc) ? measuredLines(doc) : [];
    return lines.length ? calculateVolumeAndWeight(lines, page.permissions.perSearchRel.rel) : undefined;
  }, [doc, page]);
  const dates = useLater<DatedOrder[]>(() => (dated ? deliveryDates(doc, valueOf(tab), page, dated) : undefined), [doc, page]);
  const sums = figures && { sumVolume: sumOf(figures, 'shipVolume'), sumWeight: sumOf(figures, 'shipWeight') };
  return <DocumentBody {...props} doc={{ ...withDates(doc, dates ?? []), ...sums }} />;
}

/** The details of an order with the day on which its goods will be there. */
export const datedBody =
  (dated: Dating, isMeasured?: Asked['isMeasured']) =>
  <Doc extends Order | Consignment>(props: BodyProps<Doc>): React.ReactNode => (
    <OrderBody {...props} dated={dated} isMeasured={isMeasured} />
  );
