import React from 'react';
import type { GradeAttribute, GroupStaff, LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { ProductionReport } from '@/api/records/mom/productionReports';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { waitFor } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { gradeFields } from '../../kit/gradeFields';
import { groupStaffField, groupStaffOf } from '../../kit/groupStaff';
import { RowNow } from '../procedures/RowNow';
import { hasManyStations, lineReport, lineReportFields, type LineReportValues } from './lineReport';

interface Props extends Asked<ProductionReport> {
  row: LineProcedureRow;
  readRow?: () => Promise<LineProcedureRow>;
  page: Page;
  packageNames: string[];
  /** The grades, if the product is reported by grade. */
  grades: GradeAttribute[];
}

/** Asks what a line has made, and who has made it if the team has several people. */
export function LineReportDialog({ row, readRow, page, packageNames, grades, onSubmit, close }: Props): React.ReactNode {
  /** The report, while the user still chooses who has made the goods. */
  const [pending, setPending] = React.useState<ProductionReport>();
  /** The chosen person. They stay chosen while the user corrects a report that the server has refused. */
  const [chosen, setChosen] = React.useState<Choice>();

  const settleStaff = async (report: ProductionReport): Promise<void> => {
    let staff: GroupStaff[] = [];
    if (!(await waitFor('正在加载中...', async () => void (staff = await groupStaffOf(row, page))))) return;
    if (staff.length > 1) setPending(report);
    else onSubmit(staff[0] ? { ...report, replaceStaffIds: staff.flatMap(({ staffId }) => staffId ?? []) } : report);
  };

  const submit = (values: LineReportValues): void => {
    try {
      const report = lineReport(row, values);
      if (hasManyStations(row)) onSubmit(report);
      else void settleStaff(report);
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  return (
    <>
      <KtDialog<LineReportValues>
        title="请填写报产信息"
        list={(held) => [...gradeFields(grades), ...lineReportFields(row, packageNames, held)]}
        values={{ quantity: '合格品' }}
        below={() => <RowNow row={row} readRow={readRow} />}
        onSubmit={submit}
        close={close}
      />
      {pending && (
        <KtDialog<{ staffSelect?: Choice }>
          title="请选择生产员工"
          list={[{ ...groupStaffField('生产员工', 'staffSelect', row), required: true }]}
          values={{ staffSelect: chosen }}
          onSubmit={({ staffSelect }) => {
            setChosen(staffSelect);
            onSubmit({ ...pending, replaceStaffIds: [String(staffSelect?.value)] });
          }}
          close={() => setPending(undefined)}
        />
      )}
    </>
  );
}
