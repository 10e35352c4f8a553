import { unit } from '@/core/unit';
import type { OrderRow } from '@/orders/goods/orderLines';
import type { Partner } from '@/orders/goods/orderRecords';

/** The supplier whose shop is visited, and what is agreed with it. */
export interface MallSupplier {
  /** "vodidi" for companies that keep their own account. */
  accountType?: string;
  companyId?: string;
  companyLogoUrl?: string;
  companyName?: string;
  connectionFlag?: Partner['connectionFlag'];
  resourceType?: Partner['resourceType'];
  /** The relation with the supplier; orders name it as their customer. */
  supplierCompanyId?: string;
  taxRate?: number | string;
  /** "0" is the supplier's own warehouse. */
  warehouseId?: string | 0;
  warehouseName?: string;
  codeListId?: string;
  codeListName?: string;
  /** Credit limit in yuan. */
  limitMoney?: number;
}

/** A row of the cart. Those of several suppliers stand side by side. */
export interface CartRow extends OrderRow {
  m_companyId?: string;
  m_companyName?: string;
  com?: MallSupplier;
}

/** From where a row of an order comes. */
export const warehouseFact = ({ warehouseName }: OrderRow) => ({ label: '仓库', value: warehouseName || '本仓' });

export interface MallRecord {
  com?: MallSupplier;
  cardInfo?: CartRow[];
  /** Goods whose last order got no answer: nobody knows whether it stands. */
  inDoubt?: string[];
  classIndex?: number;
  /** A payment kind is agreed, so that orders can be placed. */
  payTermFlag?: boolean;
  /** The supplier rewards daily sign-ins. */
  signInTrue?: boolean;
}

const storageName = 'VodidiMall';

/** What the mall's screens share during one visit. */
export const mallRecord = {
  async getStore(): Promise<MallRecord> {
    try {
      return (JSON.parse((await unit.store.get(storageName)) ?? '{}') as MallRecord | null) ?? {};
    } catch {
      // oxlint-disable-next-line local/unknown-is-not-none -- a visit then begins anew.
      return {};
    }
  },

  async saveStore(record: MallRecord): Promise<MallRecord> {
    await unit.store.set(storageName, JSON.stringify(record));
    return record;
  },

  updateStore: async (changes: MallRecord): Promise<MallRecord> => mallRecord.saveStore({ ...(await mallRecord.getStore()), ...changes }),

  clearStore: (): Promise<void> => unit.store.remove(storageName),
};

/** The supplier as an order knows it. */
export const partnerOfMall = (com: MallSupplier): Partner => ({
  ...com,
  relationId: com.supplierCompanyId,
  zezevaFlag: com.accountType !== 'vodidi',
  label: com.companyName,
  value: com.companyId,
});
