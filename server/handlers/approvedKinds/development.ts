/*
 * Declares the approvals of changes, design reviews, requisitions and samples, each with its
 * screen, a function that yields its rows and the names of three fields: id, number and state, in
 * that order. Reviews and requisitions each hold several kinds in one table, which `ofDesign` and
 * `ofType` split by a type field.
 */
import { attributes, deviations, productChanges, reviews } from '../../world/equipment/development';
import { customerSamples, pickings, registeredSamples, requisitions } from '../../world/equipment/research';
import { type ApprovedKind, kindOf } from './kind';

/**
 * The order counts, since the three are told apart by position alone. `as const` keeps them as
 * literal names; otherwise they would widen to plain strings and no longer be checked against the
 * fields of a row.
 */
const usual = ['id', 'billNo', 'status'] as const;
/**
 * Called twice over: the first call fixes the type, the second filters. The table is therefore
 * searched when the rows are wanted, and requisitions added after module load are found.
 */
const ofType = (productType: string) => () => requisitions.filter((requisition) => requisition.productType === productType);
const ofDesign = (type: string) => () => reviews.filter(({ productDesignType }) => productDesignType === type);
const requisition = ['requisitionId', 'billNo', 'status'] as const;
const technology = 'VodidiTechnology';

/** Of changes, research and samples. */
export const developmentKinds: ApprovedKind[] = [
  kindOf('DEPARTURE_CHANGE', '偏差变更', `${technology}DeviationChange`, () => deviations, ['id', 'billNo', 'changeState']),
  kindOf('PRODUCT_CHANGE', '产品变更', `${technology}ProductChange`, () => productChanges, usual),
  kindOf('PRODUCT_CHANGE_REVIEW', '产品变更评审', `${technology}ChangeReview`, ofDesign('DESIGN'), usual),
  kindOf('PROCESS_CHANGE_REVIEW', '工艺变更评审', `${technology}ChangeReview`, ofDesign('TECHNOLOGY'), usual),
  kindOf('VERSION_UPDATE_ATTRIBUTE', '版本更新属性', `${technology}ChangeReview`, () => attributes, ['applyNo', 'applyNo', 'status']),
  kindOf('RESEARCH_REQUISITION', '研发领用', `${technology}Requisition`, ofType('TECHNICAL'), requisition),
  kindOf('SOFTWARE_REQUISITION', '软件领用', `${technology}SoftwareRequisition`, ofType('SOFTWARE'), requisition),
  kindOf('CUSTOMER_SAMPLE_APPLY', '客户样品申请', `${technology}CustomerSample`, () => customerSamples, usual),
  kindOf('SAMPLE_REGISTER', '样品登记', `${technology}SampleRegister`, () => registeredSamples, ['sampleId', 'sampleNo', 'status']),
  kindOf('SAMPLE_PICKING', '样品领料', `${technology}SamplePicking`, () => pickings, ['useId', 'billNo', 'status']),
];
