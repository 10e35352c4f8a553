import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { StaffRecord } from '@/api/records/people/staff';

/** What can be kept secret, and on whose screens. */
export type SecrecyType = 'MONEY';
export type SecrecyModule = 'SALE_ORDER';

type Person = Pick<StaffRecord, 'staffId' | 'staffName' | 'staffNo'>;

/** From whom a kind of figure is kept. */
export interface PriceSecrecy {
  id?: Id;
  secrecyType?: SecrecyType;
  secrecyModule?: SecrecyModule;
  createDate?: WrittenDate;
  /** Login name. */
  createUser?: string;
  staffList?: Person[];
}

export interface PriceSecrecyEntry {
  secrecyType: SecrecyType;
  secrecyModule: SecrecyModule;
  staffList: Person[];
}
