import { call, type Call, prepared } from '@/api/endpoint';
import { product } from '@/api/product';
import type { ApprovalStage, ProjectApplication } from '@/api/records/saleProjects/saleProjects';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { withRel } from '@/components/page/permissions';
import { yuanPer } from '@/core/productTexts';
import { isUnanswered } from '@/core/requests/requestClient';
import { appStore } from '@/core/store/appStore';
import { type Asked, dialog, form } from '@/documents/ask';
import { type Operation, operation, type Page } from '@/documents/operation';
import { adding, editing, free } from '@/documents/usual';
import { withUnitType } from '../kit/productRecord';
import { ApplicationDialog } from './ApplicationDialog';
import { applicationEntry, type ApplicationValues } from './applicationEntry';
import { approvalBody, ownParts, type Verdict, verdictFields, verdictOf } from './approvers';
import { ProjectBookDialog } from './ProjectBookDialog';
import { type Quotation, quoteEntry } from './quotes';
import type { ProjectSide } from './sides';

/** An application, or a document that has these fields of its application. */
type Applied = Pick<ProjectApplication, 'projectApplyId' | 'editStatus'>;

const userName = (): string => appStore.getState().account.staffInfo.userName ?? '';

export const addTo = (side: ProjectSide, start?: ApplicationValues): Operation<undefined> =>
  adding({
    needed: 'never',
    ask: ({ permissions }) => dialog(ApplicationDialog, { side, start, rel: permissions.perSearchRel }),
    send: (values, { pageId }) => call(side.create, applicationEntry(side, values, pageId)),
  });

export const editOf = (side: ProjectSide): Operation<ProjectApplication> =>
  editing({
    stays: false,
    ask: async (row: ProjectApplication, page) => {
      const application = side.isDesigned ? await withUnitType(row, row.productId, page) : row;
      return dialog(ApplicationDialog, { side, application, rel: page.permissions.perSearchRel });
    },
    send: ({ projectApplyId }, values, { pageId }) => call(side.update, { ...applicationEntry(side, values, pageId), projectApplyId }),
  });

/** An application as it is now: colleagues write its book and decide on it while the list is open. */
const asOfNow = async <Row extends Applied>(row: Row, { read }: Page): Promise<Row & ProjectApplication> => ({
  ...row,
  ...(await read(call(vodidiSale.getProjectDetail, { projectApplyId: row.projectApplyId }))),
});

/** Opens the application book, which is written on a computer. */
export const readBook = (side: ProjectSide): Operation<Applied> =>
  operation({
    ...free,
    title: '立项书',
    type: 'white',
    changesNothing: true,
    ask: async (row: Applied, page) => {
      const { projectApplyId } = row;
      if (row.editStatus === 'NOT_EDIT' && (await asOfNow(row, page)).editStatus === 'NOT_EDIT') throw '请去电脑端编辑';
      const book = await page.read(call(vodidiSale.getProjectApplyBook, { projectApplyId }));
      return dialog(ProjectBookDialog, { title: side.bookTitle, book: book ?? {} });
    },
  });

/** Whether the product has a list of materials. */
const hasBom = ({ productId, classId }: ProjectApplication, { read }: Page): Promise<boolean> =>
  read(call(product.checkProductBom, { productId, classId })).then(
    () => true,
    (refusal: unknown) => {
      if (isUnanswered(refusal)) throw refusal;
      return false;
    },
  );

/** Approves an application once its product has a list of materials: without one, an existing product cannot be sold. */
const onceMakeable = (approval: Call<void>, application: ProjectApplication, page: Page): Call<void> =>
  prepared(async () => {
    if (await hasBom(application, page)) return approval;
    ktOperateBtn.confirm('技术管理未添加BOM，请先去添加BOM', [{ text: '我知道了' }]);
    throw '';
  });

/** Every approver of a stage decides in turn. */
export const approveAt = (side: ProjectSide, stage: ApprovalStage): Operation<ProjectApplication> =>
  operation({
    ...free,
    title: '审批',
    isVerdict: true,
    // `ofWhole` isn't needed: the application is always read here. All decisions are sent along, and one may have been made a moment ago.
    ofWhole: false,
    ask: async (row: ProjectApplication, page) => {
      const application = await asOfNow(row, page);
      const { own, isLast } = ownParts(side, application, stage, userName());
      const question = form<Verdict>('审批', verdictFields(isLast), verdictOf(own[0]));
      return ({ onSubmit, close }: Asked<{ application: ProjectApplication; verdict: Verdict }>) =>
        question({ onSubmit: (verdict) => onSubmit({ application, verdict }), close });
    },
    send: (_row, { application, verdict }, page) => {
      const body = approvalBody(side, application, stage, userName(), verdict);
      const isFinal = side.isDesigned && stage === 'PROJECT_FINAL_APPROVAL';
      const approval = call(side.approve, { ...body, ...(isFinal && { projectNo: application.projectNo }) });
      const isNew = application.projectType === 'DESIGN_NEW_SCHEME';
      return isFinal && !isNew && verdict.approvalType?.value === 'AGREE' ? onceMakeable(approval, application, page) : approval;
    },
  });

function quotationFields(side: ProjectSide, application: ProjectApplication, isLast: boolean, page: Page): FormField<Quotation>[] {
  const { projectApplyId, customerId, unitName } = application;
  const rel = page.permissions.perSearchRel;
  const more = () => withRel({ projectApplyId }, rel);
  const quotes = choices(side.quotes, ({ quatePrice }) => String(quatePrice ?? ''), 'quatePrice', more);
  const contracts = choices(vodidiOrder.projectContractList, 'contractNo', 'contractNo', () => ({ ...more(), customerId }));
  const offer: FormField<Quotation> = isLast
    ? choiceField('报价', 'quotation', 'quatePrice', quotes, { placeholder: '请选择或输入', showAdd: true })
    : { type: 'input', title: '报价', name: 'quotation', number: 'byScreen', attr: { placeholder: '请输入', suffix: yuanPer(unitName) } };
  const contract = choiceField('合同号', 'contractNo', 'contractNo', contracts);
  return [
    { ...offer, required: true, number: { decimals: 2, fault: '请输入数字（大于0，可保留2位小数）' } },
    ...(side.isDesigned ? [contract] : []),
  ];
}

/** Offers the customer a price. The final one is mostly one of the earlier offers. */
export const quoteOf = (side: ProjectSide, isLast: boolean): Operation<ProjectApplication> => {
  const title = isLast ? '最终报价' : '报价';
  return operation({
    ...free,
    title,
    type: isLast ? undefined : 'white',
    allows: (_application, { permissions }) => permissions.perEditRel.check,
    ask: (application: ProjectApplication, page) => form<Quotation>(title, quotationFields(side, application, isLast, page)),
    send: (application, quotation) => call(side.quote, quoteEntry(application, quotation, isLast)),
  });
};
