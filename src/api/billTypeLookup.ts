import { type BillType, common } from '@/api/common';

interface Fields {
  /** Field of the bill number. */
  billNo?: string;
  /** Field of a list of items inside each record, and the field of their bill numbers. Both or neither. */
  listKey?: string;
  itemKey?: string;
}

type Row = Record<string, any>;

/** What is known of an unknown bill is its number alone. */
function addType(row: Row, key: string, type?: BillType | null): void {
  row['billNoInfo'] = { ...type, billNo: row[key] };
}

export const billTypeLookup = {
  /** Gives each record, and its items when asked for, the type of its bill. Never rejects: after a failure they are as they were. */
  async selectBillTypeByBillNos<Bill extends object>(
    list: Bill[] | null | undefined,
    { billNo = 'billNo', listKey = '', itemKey = '' }: Fields = {},
  ): Promise<(Bill & { billNoInfo?: BillType })[]> {
    const bills: Row[] = list ?? [];
    try {
      const items: Row[] = listKey && itemKey ? bills.flatMap((bill) => bill[listKey] ?? []) : [];
      const billNos = [...bills.map((bill) => bill[billNo]), ...items.map((item) => item[itemKey])].filter(Boolean);
      const types = (await common.selectBillTypeByBillNos({ billNos: [...new Set(billNos)] })) ?? {};
      for (const bill of bills) addType(bill, billNo, types[bill[billNo]]);
      for (const item of items) addType(item, itemKey, types[item[itemKey]]);
    } catch {
      // The type is an addition: a list is shown without it.
    }
    return bills as Bill[];
  },

  /** The same for one record. */
  async selectBillTypeByBillNo<Bill extends object>(bill: Bill, key = 'billNo'): Promise<Bill & { billNoInfo?: BillType }> {
    try {
      addType(bill, key, await common.selectBillTypeByBillNo({ billNo: (bill as Row)[key] }));
    } catch {
      // As above.
    }
    return bill;
  },
};
