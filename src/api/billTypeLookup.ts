import { type BillType, common } from '@/api/common';

interface Fields<Bill> {
  /** The field of the bill number. */
  billNo?: keyof Bill;
  /** The field with a list of items in each record. `itemKey` is the field of the items' bill numbers. Give both or none. */
  listKey?: keyof Bill;
  itemKey?: string;
}

type WithType<Bill> = Bill & { billNoInfo?: BillType };

/** Reads a bill number from the field `key` of a record. */
const billNoOf = (row: object, key: PropertyKey): string => Reflect.get(row, key) ?? '';
const itemsOf = (row: object, key: PropertyKey): object[] => Reflect.get(row, key) ?? [];

/** Adds a bill's type to a row. For an unknown bill, only its number is added. */
function addType(row: WithType<object>, billNo: string, type?: BillType): void {
  row.billNoInfo = { ...type, billNo };
}

export const billTypeLookup = {
  /** Adds the type of its bill to each record, and with `listKey` also to its items. Never rejects: after a failure, nothing is added. */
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
      // The list can be shown without the types.
    }
    return bills;
  },

  /** Adds the type of its bill to one record. Never rejects. */
  async selectBillTypeByBillNo<Bill extends object>(bill: Bill, key: keyof Bill | 'billNo' = 'billNo'): Promise<WithType<Bill>> {
    try {
      const billNo = billNoOf(bill, key);
      addType(bill, billNo, await common.selectBillTypeByBillNo({ billNo }));
    } catch {
      // The record can be shown without the type.
    }
    return bill;
  },
};
