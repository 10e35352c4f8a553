import React from 'react';
import { call } from '@/api/endpoint';
import type { OrderChange, OrderChangeEntry } from '@/api/records/saleProjects/orderChanges';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { PermissionRecord } from '@/components/page/permissions';
import type { Asked, Question } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';
import { moneyInDialog } from '@/orders/secrecy';

/** The props of a dialog in which a request is entered. */
export interface EntryProps<Entered, Given> extends Asked<Entered> {
  title: '新增' | '修改';
  /** The opener's permission to search. */
  rel: PermissionRecord;
  /** Shows what the order costs, or hides it from whom that is secret. */
  money: (text: string) => string;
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
    (props: Pick<EntryProps<Entered, Given>, 'title' | 'rel' | 'money' | 'given'>): Question<Entered> =>
    (asked) => <Dialog {...props} {...asked} />;
  return {
    add: adding({
      ask: (page) => enter({ title: '新增', rel: page.permissions.perSearchRel, money: moneyInDialog(page) }),
      send: (entered) => call(vodidiOrder.addOrderChangeDetail, toBody(entered)),
    }),
    edit: editing({
      ask: async (change: OrderChange, page) => {
        const { perSearchRel: rel } = page.permissions;
        return enter({ title: '修改', rel, money: moneyInDialog(page), given: await given(change, rel) });
      },
      send: ({ businessNo }, entered) => call(vodidiOrder.updateOrderChangeDetail, { ...toBody(entered), businessNo }),
    }),
  };
}
