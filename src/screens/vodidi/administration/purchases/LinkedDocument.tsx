import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { call } from '@/api/endpoint';
import type { LinkedProject } from '@/api/records/administration/purchases';
import { type ApprovalStep, vodidiControl } from '@/api/vodidiControl';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { vodidiPersonal } from '@/api/vodidiPersonal';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtTextList } from '@/components/card/KtTextList';
import { KtDialog } from '@/components/form/KtDialog';
import { pathsIn } from '@/components/form/uploads';
import { KtListFailedView } from '@/components/list/KtListFailedView';
import { PhaseView } from '@/components/list/PhaseView';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import type { Asked } from '@/documents/ask';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import type { OpenedRoute, Page } from '@/documents/operation';
import { open } from '@/documents/run';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';
import { openMatter } from '../kit/linkedNumbers';
import { picturesOf } from '../otherMatters/otherMatterForm';

/** The parts that are shown of a linked document. */
interface Shown {
  facts: Fact[];
  files: string[];
  steps: ApprovalStep[];
}

const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY-MM-DD');

const projectFacts = (number: string, label: string, { projectName, staffName, applyDate, remark }: LinkedProject): Fact[] => [
  [label, number],
  ['名称', projectName],
  ['申请人', staffName],
  ['申请日期', day(applyDate)],
  ['说明', remark],
];

/** How each type of document is read, by the name of the type in purchases. */
const readers: Record<string, ((number: string, page: Page) => Promise<Shown | undefined>) | undefined> = {
  其他事务单号: async (businessNo, { read }) => {
    const matter = await read(call(vodidiPersonal.getOtherApprovalByBusinessNo, { businessNo }));
    if (!matter) return undefined;
    const asked = { billNo: matter.approveNo, approvalType: 'AdminCenterOtherApproval' };
    return {
      facts: [
        ['申请单号', matter.approveNo],
        ['标题', matter.title],
        ['内容', matter.content],
        ['审批人', matter.approvalUser],
        ['申请日期', day(matter.createDate)],
      ],
      files: picturesOf(matter),
      // oxlint-disable-next-line local/unknown-is-not-none -- the document can be shown without its approval.
      steps: (await read(call(vodidiControl.auditStaffSearch, asked)).catch(() => [])) ?? [],
    };
  },
  研发: async (researchNo, { read }) => {
    const project = await read(call(vodidiTechnology.queryProjectProposalByProjectNo, { researchNo }));
    return (
      project && {
        facts: projectFacts(researchNo, '研发单号', project),
        files: pathsIn(project.fileUrl),
        steps: project.approvalList ?? [],
      }
    );
  },
  在建工程: async (projectNo, { read }) => {
    const project = await read(call(vodidiFixedAssets.task.getSonProjectInfoBySonProjectNo, { projectNo }));
    return (
      project && { facts: projectFacts(projectNo, '工程单号', project), files: pathsIn(project.fileUrl), steps: project.approvalList ?? [] }
    );
  },
};

interface Props extends Asked<void> {
  type: string;
  number: string;
  page: Page;
}

/** A document to which a purchase is linked, with its files and its approval. */
export function LinkedDocument({ type, number, page, close }: Props): React.ReactNode {
  const [shown, setShown] = React.useState<Shown>();
  const [phase, setPhase] = React.useState<'before' | 'after' | 'error'>('before');
  const [reason, setReason] = React.useState<string>();

  const load = React.useCallback((): void => {
    const found = readers[type]?.(number, page) ?? Promise.resolve(undefined);
    found.then(
      (answer) => {
        setShown(answer);
        setPhase('after');
      },
      (fault: unknown) => {
        setReason(failureText(fault));
        setPhase('error');
      },
    );
  }, [type, number, page]);
  React.useEffect(load, [load]);

  const retry = (): void => {
    setPhase('before');
    load();
  };

  const leave = async (): Promise<OpenedRoute> => {
    const target = await openMatter(number, page);
    close();
    return target;
  };

  const buttons = [
    { title: '返回', type: 'white' as const, goesBack: true },
    ...(phase === 'error' ? [{ title: '重试', onPress: retry }] : []),
    ...(phase === 'after' && type === '其他事务单号' ? [{ title: '审批详情', onPress: () => void open(leave, number, page) }] : []),
  ];
  return (
    <KtDialog title="查看" holds={false} BottomComponent={<KtDetailButton list={buttons} />} close={close}>
      {shown ? (
        <>
          <KtTextList list={shown.facts.map(toRow)} />
          {shown.files.length > 0 && (
            <KtTextList
              title="附件"
              list={shown.files.map((path) => ({ render: () => <AccessoryPreview files={[path]} name={path.split('/').at(-1)} /> }))}
            />
          )}
          <KtApprovalLine list={shown.steps} />
        </>
      ) : phase === 'error' ? (
        <KtListFailedView desc="加载失败" reason={reason} />
      ) : (
        <PhaseView phase={phase} />
      )}
    </KtDialog>
  );
}
