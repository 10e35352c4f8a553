import type { LineProcedureRow } from './lineProcedures';

/** Where a record stands: work waits for one, it waits for its reviewer, or has been reviewed. */
export type WorkRecordState = 'WAIT_INSPECT' | 'WAIT_REVIEW' | 'ALREADY_REVIEW';

/** Work that is recorded, or its record. */
export interface WorkRecord extends Pick<LineProcedureRow, 'prodLineId' | 'productId' | 'procedureAttributeId'> {
  id?: string;
  /** The stored record's own id. */
  infoId?: string;
  reportId?: string;
  reportName?: string | null;
  staffName?: string | null;
  departmentName?: string | null;
  operateDate?: string | null;
  /** Whether the user may act on it. */
  flag?: boolean | null;
  taskStatus?: string | null;
  /** "UN_ABLE": what was sent back can't be changed any more. */
  statusEnum?: string | null;
  sortNo?: string | null;
  procedureName?: string | null;
  productName?: string | null;
}

/** What was replaced, as the first entry of a record says it. */
export interface ReplacedComponent {
  productId?: string | null;
  productName?: string | null;
  /** The component's number. */
  components?: string | null;
  /** Joined by commas. */
  partNumbers?: string | null;
  quantity?: number | string | null;
}

export interface RecordField {
  /** In a template. */
  id?: string;
  /** In a stored record. The server writes it so. */
  showFiledId?: string;
  sort?: number | null;
  fieldName?: string | null;
  fieldValue?: string | null;
}

export type RecordTemplate = ReplacedComponent & { fieldDtoList?: RecordField[] | null };
export type StoredField = RecordField & ReplacedComponent & { reviewStaffName?: string | null; reviewDate?: string | null };

export interface RecordSubmission {
  id?: string;
  itemAddDtoList: (Omit<RecordField, 'id'> & { recordId?: string })[];
  productId?: string;
  productName?: string;
  components?: string;
  partNumbers?: string;
  quantity?: string;
}

export interface ComponentOption {
  productId?: string;
  productName?: string | null;
  prodManufactureOrderId?: string;
}

export interface ComponentNumbers {
  materialProductNo?: string | null;
  materialSortNoList?: (string | null)[] | null;
}
