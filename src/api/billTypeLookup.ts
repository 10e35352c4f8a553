import { type BillType, common } from '@/api/common';

interface Fields<Bill> {
  /** Field of the bill number. */
  billNo?: keyof Bill;
  /** Field of a list of items inside each record, and the field of their bill numbers. Both or neither. */
  listKey?: keyof Bill;
  itemKey?: string;
}

type WithType<Bill> = Bill & { billNoInfo?: BillType };

/** What a record holds in the field that the caller names. */
const billNoOf = (row: object, key: PropertyKey): string => Reflect.get(row, key) ?? '';
const itemsOf = (row: object, key: PropertyKey): object[] => Reflect.get(row, key) ?? [];

/** What is known of an unknown bill is its number alone. */
function addType(row: WithType<object>, billNo: string, type?: BillType): void {
  row.billNoInfo = { ...type, billNo };
}

export const billTypeLookup = {
  /** Gives each record, and its items when asked for, the type of its bill. Never rejects: after a failure they are as they were. */
  async selectBillTypeByBillNos<Bill extends object>(
    list: Bill[] | undefined,
    { billNo: key, listKey, itemKey }: Fields<Bill> = {},
  ): Promise<WithType<Bill>[]> {
    const bills: WithType<Bill>[] = list ?? [];
    try {
      const items = listKey && itemKey ? bills.flatMap((bill) => itemsOf(bill, listKey)) : [];
      const rows = [
        ...bills.map((row) => ({ row, billNo: billNoOf(row, key ?? 'billNo') })),
        ...items.map((row) => ({ row, billNo: billNoOf(row, itemKey!) })),
      ];
      const billNos = [...new Set(rows.map(({ billNo }) => billNo).filter(Boolean))];
      const types = (await common.selectBillTypeByBillNos({ billNos })) ?? {};
      for (const { row, billNo } of rows) addType(row, billNo, types[billNo]);
    } catch {
      // The type is an addition: a list is shown without it.
    }
    return bills;
  },

  /** The same for one record. */
  async selectBillTypeByBillNo<Bill extends object>(bill: Bill, key: keyof Bill | 'billNo' = 'billNo'): Promise<WithType<Bill>> {
    try {
      const billNo = billNoOf(bill, key);
      addType(bill, billNo, await common.selectBillTypeByBillNo({ billNo }));
    } catch {
      // As above.
    }
    return bill;
  },
};
