import { accountKey } from '@/core/accountKey';
import { Listeners } from '@/core/Listeners';
import { unit } from '@/core/unit';
import type { OrderRow } from '@/orders/goods/orderLines';
import type { Partner } from '@/orders/goods/orderRecords';

/** The supplier whose shop is visited, and the terms that are agreed with it. */
export interface MallSupplier {
  /** "vodidi" for companies that keep their own account. */
  accountType?: string;
  companyId?: string;
  companyLogoUrl?: string;
  companyName?: string;
  connectionFlag?: Partner['connectionFlag'];
  resourceType?: Partner['resourceType'];
  /** The id of the relation with the supplier. In orders it is the customer's id. */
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

/** A row of the cart, which may have rows of several suppliers. */
export interface CartRow extends OrderRow {
  m_companyId?: string;
  m_companyName?: string;
  com?: MallSupplier;
}

/** The warehouse of an order's row. */
export const warehouseFact = ({ warehouseName }: OrderRow) => ({ label: '仓库', value: warehouseName || '本仓' });

export interface MallRecord {
  com?: MallSupplier;
  cardInfo?: CartRow[];
  /** Goods whose last order got no answer, so that it may exist. */
  inDoubt?: string[];
  classIndex?: number;
  /** A payment kind is agreed, so that orders can be placed. */
  payTermFlag?: boolean;
  /** The supplier rewards daily sign-ins. */
  signInTrue?: boolean;
}

const storageName = 'VodidiMall';

const listeners = new Listeners<[MallRecord]>();

/**
 * The data that the mall's screens share during a visit. It outlives an application that was closed by the phone, but not a change of the
 * user: the next one may even work for another company.
 */
export const mallRecord = {
  onChange: listeners.add,

  async getStore(): Promise<MallRecord> {
    try {
      const { of, ...record } = (JSON.parse((await unit.store.get(storageName)) ?? '{}') as (MallRecord & { of?: string }) | null) ?? {};
      return of === accountKey() ? record : {};
    } catch {
      // oxlint-disable-next-line local/unknown-is-not-none -- the visit then begins again.
      return {};
    }
  },

  async saveStore(record: MallRecord): Promise<MallRecord> {
    await unit.store.set(storageName, JSON.stringify({ ...record, of: accountKey() }));
    listeners.tell(record);
    return record;
  },

  updateStore: async (changes: MallRecord): Promise<MallRecord> => mallRecord.saveStore({ ...(await mallRecord.getStore()), ...changes }),

  clearStore: (): Promise<void> => unit.store.remove(storageName),
};

/** The supplier with the field names of an order's partner. */
export const partnerOfMall = (com: MallSupplier): Partner => ({
  ...com,
  relationId: com.supplierCompanyId,
  zezevaFlag: com.accountType !== 'vodidi',
  label: com.companyName,
  value: com.companyId,
});
