import type { Id } from '../../endpoint';
import type { ApprovalFlags, MadeBill } from './bill';

type Text = string | null;

interface Made extends ApprovalFlags, MadeBill {
  billNo?: Text;
}

interface Counted {
  unitId?: Id | null;
  unitName?: Text;
  unitType?: Text;
}

export interface SampledProduct extends Counted {
  productId?: Id;
  productName?: Text;
  baseUnitName?: Text;
}

export interface SampledCustomer {
  customerId?: Id;
  customerName?: Text;
  customerSocialCode?: Text;
}

// What customers ask for

export type CustomerSampleState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'ALREADY_AUDIT' | 'VALID' | 'FINISH' | 'INVALID';

/** A version of what a product is made of. */
export interface SampleBom {
  bomId?: Id | null;
  bomType?: Text;
  bomVersion?: Text;
}

export interface SampleDrawing {
  drawing?: Text;
  mapNumber?: Text;
}

export interface CustomerSampleEntry extends SampleBom, SampleDrawing, Pick<SampledCustomer, 'customerId' | 'customerName'> {
  productId?: Id;
  productName?: Text;
  unitName?: Text;
  unitType?: Text;
  applyType?: Text;
  samplePlanNum?: Id | null;
}

/** Records of different origin hold the unit under different names. */
export interface CustomerSample extends Made, CustomerSampleEntry {
  id?: Id;
  status?: CustomerSampleState;
  baseUnitName?: Text;
  productUnit?: Text;
  productUnitType?: Text;
}

// The company's own samples

export type SampleState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'APPROVED' | 'INVALID';

export interface RegisteredSampleEntry extends SampledCustomer, Counted {
  projectName?: Text;
  researchType?: Text;
  sampleType?: Text;
  productId?: Id;
  productName?: Text;
  sampleQuantity?: Id | null;
}

export interface RegisteredSample extends Omit<Made, 'billNo'>, RegisteredSampleEntry {
  sampleId?: Id;
  /** By which materials and approvals name it. */
  sampleNo?: string;
  status?: SampleState;
}

// Materials for them

export type SamplePickingState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'CLOSED' | 'EXPIRED';

export interface SampleMaterial extends Counted {
  productId?: Id;
  productName?: Text;
}

export interface SamplePickingLine extends SampleMaterial {
  planQuantity?: Id | null;
}

export interface SamplePickingEntry {
  sampleNo?: string;
  productId?: Id;
  productName?: Text;
  useItemList?: SamplePickingLine[] | null;
  /** Only of a page that has one. */
  moduleId?: number;
}

export interface SamplePicking extends Made, Omit<SamplePickingEntry, 'moduleId'> {
  useId?: Id;
  status?: SamplePickingState;
}
