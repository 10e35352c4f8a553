import { attributes, deviations, productChanges, reviews } from '../../world/development';
import { customerSamples, pickings, registeredSamples, requisitions } from '../../world/research';
import type { ApprovedKind, Bill } from './kind';

const auditStates: Record<string, string | undefined> = {
  ...{ WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT', PENDING: 'Wait_Audit', WAIT_AUDIT: 'Wait_Audit' },
  ...{ EXPIRED: 'Already_Fail', INVALID: 'Already_Fail', CANCEL: 'Already_Fail' },
};

interface Row {
  isAudit?: boolean | null;
  createUser?: string | null;
}

/** A kind whose bills have their id, number and state under these names. */
const kind = <Doc extends Row>(
  approvalType: string,
  approvalTypeName: string,
  path: string,
  rows: () => readonly Doc[],
  [id, number, state]: readonly [id: keyof Doc & string, number: keyof Doc & string, state: keyof Doc & string],
): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path },
  bills: () =>
    rows().map((row): Bill => ({
      ...{ billNo: String(row[number]), [id]: String(row[id]), isAudit: row.isAudit, createUser: row.createUser ?? undefined },
      status: auditStates[String(row[state])] ?? 'Already_Ratify',
    })),
});

const usual = ['id', 'billNo', 'status'] as const;
const ofType = (productType: string) => () => requisitions.filter((requisition) => requisition.productType === productType);
const ofDesign = (type: string) => () => reviews.filter(({ productDesignType }) => productDesignType === type);
const requisition = ['requisitionId', 'billNo', 'status'] as const;
const technology = 'VodidiTechnology';

/** Of changes, research and samples. */
export const developmentKinds: ApprovedKind[] = [
  kind('DEPARTURE_CHANGE', '偏差变更', `${technology}DeviationChange`, () => deviations, ['id', 'billNo', 'changeState']),
  kind('PRODUCT_CHANGE', '产品变更', `${technology}ProductChange`, () => productChanges, usual),
  kind('PRODUCT_CHANGE_REVIEW', '产品变更评审', `${technology}ChangeReview`, ofDesign('DESIGN'), usual),
  kind('PROCESS_CHANGE_REVIEW', '工艺变更评审', `${technology}ChangeReview`, ofDesign('TECHNOLOGY'), usual),
  kind('VERSION_UPDATE_ATTRIBUTE', '版本更新属性', `${technology}ChangeReview`, () => attributes, ['applyNo', 'applyNo', 'status']),
  kind('RESEARCH_REQUISITION', '研发领用', `${technology}Requisition`, ofType('TECHNICAL'), requisition),
  kind('SOFTWARE_REQUISITION', '软件领用', `${technology}SoftwareRequisition`, ofType('SOFTWARE'), requisition),
  kind('CUSTOMER_SAMPLE_APPLY', '客户样品申请', `${technology}CustomerSample`, () => customerSamples, usual),
  kind('SAMPLE_REGISTER', '样品登记', `${technology}SampleRegister`, () => registeredSamples, ['sampleId', 'sampleNo', 'status']),
  kind('SAMPLE_PICKING', '样品领料', `${technology}SamplePicking`, () => pickings, ['useId', 'billNo', 'status']),
];
