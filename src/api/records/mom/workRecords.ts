import type { Typed } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { LineProcedureRow } from './lineProcedures';

/** Where a record stands: work waits for one, it waits for its reviewer, or has been reviewed. */
export type WorkRecordState = 'WAIT_INSPECT' | 'WAIT_REVIEW' | 'ALREADY_REVIEW';

/** Work that is recorded, or its record. */
export interface WorkRecord extends Pick<LineProcedureRow, 'prodLineId' | 'productId' | 'procedureAttributeId'> {
  id?: string;
  /** The stored record's own id. */
  infoId?: string;
  reportId?: string;
  reportName?: string;
  staffName?: string;
  departmentName?: string;
  operateDate?: WrittenDate;
  /** Whether the user may act on it. */
  flag?: boolean;
  taskStatus?: string;
  /** "UN_ABLE": what was sent back can't be changed any more. */
  statusEnum?: string;
  sortNo?: string;
  procedureName?: string;
  productName?: string;
}

/** What was replaced, as the first entry of a record says it. */
export interface ReplacedComponent {
  productId?: string;
  productName?: string;
  /** The component's number. */
  components?: string;
  /** Joined by commas. */
  partNumbers?: string;
  quantity?: Amount;
}

export interface RecordField {
  /** In a template. */
  id?: string;
  /** In a stored record. The server writes it so. */
  showFiledId?: string;
  sort?: number;
  fieldName?: string;
  fieldValue?: string;
}

export type RecordTemplate = ReplacedComponent & { fieldDtoList?: RecordField[] };
export type StoredField = RecordField & ReplacedComponent & { reviewStaffName?: string; reviewDate?: string };

export interface RecordSubmission {
  id?: string;
  itemAddDtoList: (Omit<RecordField, 'id'> & { recordId?: string })[];
  productId?: string;
  productName?: string;
  components?: string;
  partNumbers?: string;
  quantity?: Typed;
}

export interface ComponentOption {
  productId?: string;
  productName?: string;
  prodManufactureOrderId?: string;
}

export interface ComponentNumbers {
  materialProductNo?: string;
  materialSortNoList?: (string | null)[];
}
