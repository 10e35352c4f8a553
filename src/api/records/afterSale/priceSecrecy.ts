import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { StaffRecord } from '@/api/records/people/staff';

/** The kind of figure that is hidden. `SecrecyModule` is the module whose screens hide it. */
export type SecrecyType = 'MONEY';
export type SecrecyModule = 'SALE_ORDER';

type Person = Pick<StaffRecord, 'staffId' | 'staffName' | 'staffNo'>;

/** A rule that hides a kind of figure from some of the staff. */
export interface PriceSecrecy {
  id?: Id;
  secrecyType?: SecrecyType;
  secrecyModule?: SecrecyModule;
  createDate?: WrittenDate;
  /** The author's login name. */
  createUser?: string;
  staffList?: Person[];
}

export interface PriceSecrecyEntry {
  secrecyType: SecrecyType;
  secrecyModule: SecrecyModule;
  staffList: Person[];
}
