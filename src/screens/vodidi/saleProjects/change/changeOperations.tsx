import React from 'react';
import { call } from '@/api/endpoint';
import type { OrderChange, OrderChangeEntry } from '@/api/records/saleProjects/orderChanges';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { PermissionRecord } from '@/components/page/permissions';
import type { Asked, Question } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';

/** The props of a dialog in which a request is entered. */
export interface EntryProps<Entered, Given> extends Asked<Entered> {
  title: '新增' | '修改';
  /** The opener's permission to search. */
  rel: PermissionRecord;
  /** The entries of an existing request. */
  given?: Given;
}

/** How the requests of a subject are entered. */
export interface Entry<Entered, Given> {
  Dialog: React.ComponentType<EntryProps<Entered, Given>>;
  given: (change: OrderChange, rel: PermissionRecord) => Given | Promise<Given>;
  /** The request with the entered values. Throws what is wrong with them. */
  toBody: (entered: Entered) => OrderChangeEntry;
}

/** Entering and changing the requests of a subject. */
export function entering<Entered, Given>({ Dialog, given, toBody }: Entry<Entered, Given>) {
  const enter =
    (props: Pick<EntryProps<Entered, Given>, 'title' | 'rel' | 'given'>): Question<Entered> =>
    (asked) => <Dialog {...props} {...asked} />;
  return {
    add: adding({
      ask: ({ permissions }) => enter({ title: '新增', rel: permissions.perSearchRel }),
      send: (entered) => call(vodidiOrder.addOrderChangeDetail, toBody(entered)),
    }),
    edit: editing({
      ask: async (change: OrderChange, { permissions: { perSearchRel: rel } }) =>
        enter({ title: '修改', rel, given: await given(change, rel) }),
      send: ({ businessNo }, entered) => call(vodidiOrder.updateOrderChangeDetail, { ...toBody(entered), businessNo }),
    }),
  };
}
