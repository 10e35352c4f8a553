import React from 'react';
import type { Consignment, Order } from '@/api/orders';
import { unit } from '@/core/unit';
import { DocumentBody } from '@/documents/DocumentBody';
import type { BodyProps } from '@/documents/kind';
import { calculateVolumeAndWeight, measuredLine, sumOf } from '../shipping/volumes';
import { goodsOf } from './orderGoods';

/** The details of an order, with volume and weight as soon as the server has worked them out. */
export function OrderBody<Doc extends Order | Consignment>(props: BodyProps<Doc>): React.ReactNode {
  const { doc, page } = props;
  const [figures, setFigures] = React.useState<Pick<Order, 'sumVolume' | 'sumWeight'>>();

  React.useEffect(() => {
    const lines = goodsOf(doc).map((line) => measuredLine(line, line.businessQuantity ?? 0, 0));
    if (!lines.length) return undefined;
    let isCurrent = true;
    calculateVolumeAndWeight(lines, page.getPageRel('查询')).then((found) => {
      if (isCurrent) setFigures({ sumVolume: sumOf(found, 'shipVolume'), sumWeight: sumOf(found, 'shipWeight') });
    }, unit.Toast.show);
    return () => void (isCurrent = false);
  }, [doc, page]);

  return <DocumentBody {...props} doc={{ ...doc, ...figures }} />;
}
