import React from 'react';
import type { SpecialConsignment } from '@/api/records/specialSales/specialOrders';
import { waitFor } from '@/components/overlay/waitFor';
import { DocumentBody } from '@/documents/DocumentBody';
import type { BodyProps } from '@/documents/kind';
import { goodsOf } from '@/orders/orderGoods';
import { calculateVolumeAndWeight, measuredLine, sumOf } from '@/orders/shipping/volumes';
import { type ConsignmentChanges, consignmentFacts } from './specialFacts';

interface Measured {
  /** The measured record. After it is read again, it has to be measured again. */
  doc: SpecialConsignment;
  sumVolume: number;
  sumWeight: number;
}

/** The details of a consignment. Its volume and weight are calculated when the user asks for them. */
export function ConsignmentBody({ changes, ...props }: BodyProps<SpecialConsignment> & { changes: ConsignmentChanges }): React.ReactNode {
  const { doc, page, tab } = props;
  const [measured, setMeasured] = React.useState<Measured>();
  const measure = (): Promise<boolean> =>
    waitFor('正在加载中...', async () => {
      const lines = goodsOf(doc).map((line) => measuredLine(line, line.businessQuantity ?? 0, 0, doc.supplierEnterpriseId));
      const figures = await calculateVolumeAndWeight(lines, page.permissions.perSearchRel.rel);
      if (figures) setMeasured({ doc, sumVolume: sumOf(figures, 'shipVolume'), sumWeight: sumOf(figures, 'shipWeight') });
    });
  const shown = measured?.doc === doc ? { ...doc, sumVolume: measured.sumVolume, sumWeight: measured.sumWeight } : doc;
  const facts = () => consignmentFacts(shown, changes, page, () => void measure());
  return <DocumentBody {...props} tab={{ ...tab, onDetail: { ...tab.onDetail, facts } }} />;
}
