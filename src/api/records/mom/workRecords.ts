import type { Typed } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { LineProcedureRow } from './lineProcedures';

/** The work waits for its record, the record waits for its reviewer, or it was reviewed. */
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
  /** Whether the user may act on the record. */
  flag?: boolean;
  taskStatus?: string;
  /** "UN_ABLE": the record was sent back and can't be changed any more. */
  statusEnum?: string;
  sortNo?: string;
  procedureName?: string;
  productName?: string;
}

/** A replaced component, from the first entry of a record. */
export interface ReplacedComponent {
  productId?: string;
  productName?: string;
  /** The component's number. */
  components?: string;
  /** Separated by commas. */
  partNumbers?: string;
  quantity?: Amount;
}

export interface RecordField {
  /** The id in a template. */
  id?: string;
  /** The id in a stored record. The server spells the name like this. */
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
