import React from 'react';
import { vodidiOrder } from '@/api/vodidiOrder';
import { PhaseView } from '@/components/list/PhaseView';
import { DetailView } from '@/components/page/DetailView';
import type { PageProps } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { detailOf, listOf } from '@/documents/screens';
import { personalizedPurchases } from './personalizedPurchases';

export const VodidiPurchasePersonalized = listOf(personalizedPurchases);

const Detail = detailOf(personalizedPurchases);

const subjects: Record<string, string> = { FromBySale: 'salesOrder', FromByPurchase: 'purchaseOrder' };

/** The detail for a notice. It only names the order, and the server tells to which subject that belongs. */
export function VodidiPurchasePersonalizedDetail(props: PageProps): React.ReactNode {
  const { params } = props.route;
  const orderNo = params?.dispatchNo;
  const [found, setFound] = React.useState<{ orderNo?: string; subject?: string }>({});
  React.useEffect(() => {
    if (!orderNo) return;
    const tell = (message: unknown): void => unit.Toast.show(message);
    void vodidiOrder
      .getCustomOrderTypeByOrderNo({ orderNo })
      .catch(tell)
      .then((type) => setFound({ orderNo, subject: subjects[type ?? ''] }));
  }, [orderNo]);
  if (!orderNo) return <Detail {...props} />;
  if (found.orderNo === orderNo) {
    const subject = found.subject ?? params?.subject;
    return <Detail {...props} route={{ ...props.route, params: { ...params, subject } }} />;
  }
  return (
    <DetailView onBack={() => props.navigation.goBack()}>
      <PhaseView phase="before" />
    </DetailView>
  );
}
