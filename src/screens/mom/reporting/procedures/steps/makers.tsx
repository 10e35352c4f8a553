import type { GroupStaff } from '@/api/records/mom/lineProcedures';
import type { Chosen } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { appStore } from '@/core/store/appStore';
import { Leading, type Question } from '@/documents/ask';
import { staffLabel } from '@/vocabulary/staff';
import { groupStaffField, groupStaffOf } from '@/screens/mom/kit/groupStaff';
import type { ProcedureReport } from '../ProcedureReport';

/** Asks who of the group has made the pieces, before the report. The user is proposed. A group of one person isn't asked. */
export const byStaff =
  <Answer,>(ask: (report: ProcedureReport) => Question<Answer> | Promise<Question<Answer>>) =>
  async (report: ProcedureReport): Promise<Question<Answer>> => {
    const { row, page } = report;
    const [group, question] = await Promise.all([groupStaffOf(row, page), ask(report)]);
    if (group.length < 2) {
      report.staffIds = group.flatMap(({ staffId }) => staffId ?? []);
      return question;
    }
    const own = group.find(({ staffId }) => staffId === String(appStore.getState().account.staffInfo.staffId));
    return (asked) => (
      <Leading
        {...asked}
        first={(goOn) => (
          <KtDialog<{ staffSelect: Chosen<GroupStaff> }>
            title="请选择生产员工"
            list={[{ ...groupStaffField('生产员工', 'staffSelect', row), required: true }]}
            values={own && { staffSelect: { ...own, label: staffLabel(own), value: own.staffId } }}
            onSubmit={({ staffSelect }) => {
              report.staffIds = [String(staffSelect.value)];
              goOn(question);
            }}
            close={asked.close}
          />
        )}
      />
    );
  };
