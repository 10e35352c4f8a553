import { call, type Endpoint, type PageOf } from '@/api/endpoint';
import type { InstallBill, InstallSite, InstallState, InstallVerdict, SiteChoice, Submission } from '@/api/records/production/installation';
import type { Chosen } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { type ApprovalRules, confirmedBySwitch } from '@/documents/approvedKind';
import { type Approval, approvalResult } from '@/documents/ask';
import { type Drawing, type Fact, firstOf, type Tab, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';

/** The rules that teams, materials and projects of installations share. */
export const installRules: ApprovalRules & { detailTitle: string } = {
  detailTitle: '详情',
  canReject: true,
  steps: { ...confirmedBySwitch, all: { needed: 'never' } },
};

interface Bills<Doc> extends Drawing<Doc>, Pick<Tab<Doc>, 'onDetail'> {
  approvalType: string;
  /** Reads documents by their state or number, or a single one by its id. */
  list: Endpoint<any, PageOf<Doc> | undefined>;
  idOf: (doc: Doc) => object;
  searchIn?: (status: string) => Tab<Doc>['search'];
}

const search = () => [{ type: 'input' as const, title: '项目名称', name: 'projectName' }, periodField];

const stateNames = { WAIT_SUBMIT: '待提交', PENDING_APPROVAL: '审批中', APPROVED: '已通过', EXPIRED: '已失效' };

/** A tab for each state, by its name. */
export const billTabs = <Doc extends InstallBill>(
  { approvalType, list, idOf, searchIn, onDetail, ...own }: Bills<Doc>,
  names: Record<string, string> = stateNames,
): Tab<any>[] =>
  Object.entries(names).map(([status, title]) =>
    tab<Doc>({
      title,
      value: status,
      list: call(list, { status }),
      search: searchIn?.(status) ?? search,
      detail: (named) => firstOf(call(list, named.dispatchNo ? { billNo: named.dispatchNo } : idOf(named))),
      approvals: ({ billNo }) => ({ billNo, approvalType }),
      onDetail,
      ...(!own.owner && { owner: makerOf, complete: withMakers }),
      ...own,
    }),
  );

export const billStates = { waiting: 'PENDING_APPROVAL', passed: 'APPROVED', failed: 'EXPIRED' } satisfies Record<string, InstallState>;

export const submission = (id: Submission['idList'][0], moduleId: number): Submission => ({ idList: [id], moduleId });

export const verdictBody = ({ result, remark }: Approval): InstallVerdict => ({
  approvalResult: approvalResult[result],
  approvalRemark: remark,
});

// The installation

export const billFacts = ({ billNo, projectName, projectNo, projectBatch }: InstallBill & InstallSite): Fact[] => [
  ['申请单号', billNo],
  ['项目名称', projectName],
  ['项目单号', unit.getFormatShowName([projectNo, projectBatch])],
];

/** A project with its number, since two may have the same name. */
export const siteLabel = ({ projectName, projectNo, payBatch }: SiteChoice): string =>
  unit.getFormatShowName([projectName, projectNo, payBatch]);

export const siteId = ({ projectNo, payBatch }: SiteChoice): string => `${projectNo ?? ''}${payBatch ?? ''}`;

/** The project of a record, as its row holds it. */
export function siteChoice({ projectName, projectNo, projectBatch: payBatch }: InstallSite): Chosen<SiteChoice> {
  const site = { projectName, projectNo, payBatch };
  return { ...site, label: siteLabel(site), value: siteId(site) };
}

/** The chosen project with the field names of a record. */
export const siteOf = ({ projectName, projectNo, payBatch }: Chosen<SiteChoice> = {}): InstallSite => ({
  projectName,
  projectNo,
  projectBatch: payBatch,
});
