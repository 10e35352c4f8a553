import { call } from '@/api/endpoint';
import type { Donation, DonationState } from '@/api/records/administration/donations';
import { vodidiControl } from '@/api/vodidiControl';
import { periodField } from '@/components/form/periodField';
import type { RouteParams } from '@/components/page/pageProps';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { adding, editing } from '@/documents/usual';
import { adminRules } from '../kit/adminRules';
import { donatedLines, donationEntry, donationFields, type DonationForm, givenDonation, taxTypeOf } from './donationForm';

/** The form for a donation. The unit of the quantity follows from the product. */
const ask = (title: string, values?: Partial<DonationForm>) =>
  form<DonationForm>(title, ({ productName }) => donationFields(productName), values);

const add = adding({
  needed: 'never',
  ask: () => ask('新增'),
  send: (values, page) => call(vodidiControl.donationForeignAdd, donationEntry(values, page)),
});

const edit = editing({
  ask: (donation: Donation) => ask('修改', givenDonation(donation)),
  send: ({ donationId }, values, page) => call(vodidiControl.donationForeignUpdate, { ...donationEntry(values, page), donationId }),
});

const inState = (title: string, status: DonationState) =>
  tab<Donation>({
    title,
    value: status,
    owner: makerOf,
    complete: withMakers,
    lines: donatedLines(status),
    search: () => [{ type: 'input', title: '受赠单位', name: 'donationUnitName' }, periodField],
    list: call(vodidiControl.donationForeignList, { status }),
    detail: ({ donationId, dispatchNo }: Donation & RouteParams) =>
      firstOf(call(vodidiControl.donationForeignList, dispatchNo ? { billNo: dispatchNo } : { donationId })),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'DONATION_FOREIGN' }),
    facts: (donation) => [
      { label: '申请单号', value: donation.billNo, type: 'orderName' },
      ['受赠单位', donation.donationUnitName],
      ['税务处理', taxTypeOf(donation)?.label],
    ],
  });

const named = ({ donationId }: Donation) => ({ donationId });

/** Products that the company gives away. The warehouse issues them once they are approved. */
export const donations = approvedKind({
  title: '捐赠赞助',
  ...adminRules,
  add,
  edit,
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'Wait_Audit'),
    inState('已审批', 'Already_Audit'),
    inState('已捐赠', 'Already_Donation'),
    inState('已失效', 'Invalid'),
  ],
  stateName: 'status',
  states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
  submit: ({ donationId }, { pageId }) => call(vodidiControl.donationForeignSubmit, { ids: [donationId], moduleId: pageId }),
  cancel: (donation) => call(vodidiControl.donationForeignCancel, named(donation)),
  approve: ({ donationId }, { next, remark }) =>
    call(vodidiControl.donationForeignAuditList, { ids: [donationId], states: next, approvalRemark: remark }),
  remove: (donation) => call(vodidiControl.donationForeignDelete, named(donation)),
});
