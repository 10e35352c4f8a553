import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { ApprovalFlags, MadeBill } from './bill';

interface Made extends ApprovalFlags, MadeBill {
  billNo?: string;
}

interface Counted {
  unitId?: Id;
  unitName?: string;
  unitType?: string;
}

export interface SampledProduct extends Counted {
  productId?: Id;
  productName?: string;
  baseUnitName?: string;
}

export interface SampledCustomer {
  customerId?: Id;
  customerName?: string;
  customerSocialCode?: string;
}

// Samples for customers

export type CustomerSampleState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'ALREADY_AUDIT' | 'VALID' | 'FINISH' | 'INVALID';

/** A version of a product's list of materials. */
export interface SampleBom {
  bomId?: Id;
  bomType?: string;
  bomVersion?: string;
}

export interface SampleDrawing {
  drawing?: string;
  mapNumber?: string;
}

export interface CustomerSampleEntry extends SampleBom, SampleDrawing, Pick<SampledCustomer, 'customerId' | 'customerName'> {
  productId?: Id;
  productName?: string;
  unitName?: string;
  unitType?: string;
  applyType?: string;
  samplePlanNum?: Amount;
}

/** A sample for a customer. The field for the unit depends on the record's origin. */
export interface CustomerSample extends Made, CustomerSampleEntry {
  id?: Id;
  status?: CustomerSampleState;
  baseUnitName?: string;
  productUnit?: string;
  productUnitType?: string;
}

// The company's own samples

export type SampleState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'APPROVED' | 'INVALID';

export interface RegisteredSampleEntry extends SampledCustomer, Counted {
  projectName?: string;
  researchType?: string;
  sampleType?: string;
  productId?: Id;
  productName?: string;
  sampleQuantity?: Amount;
}

export interface RegisteredSample extends Omit<Made, 'billNo'>, RegisteredSampleEntry {
  sampleId?: Id;
  /** The number by which materials and approvals identify the sample. */
  sampleNo?: string;
  status?: SampleState;
}

// Materials for samples

export type SamplePickingState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'CLOSED' | 'EXPIRED';

export interface SampleMaterial extends Counted {
  productId?: Id;
  productName?: string;
}

export interface SamplePickingLine extends SampleMaterial {
  planQuantity?: Amount;
}

export interface SamplePickingEntry {
  sampleNo?: string;
  productId?: Id;
  productName?: string;
  useItemList?: SamplePickingLine[];
  /** Only set if the page has a module id. */
  moduleId?: number;
}

export interface SamplePicking extends Made, Omit<SamplePickingEntry, 'moduleId'> {
  useId?: Id;
  status?: SamplePickingState;
}
