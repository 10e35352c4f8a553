import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { EndedWork, WorkTask } from '@/api/records/equipment/maintenance';
import { vodidiProduction } from '@/api/vodidiProduction';
import { Button } from '@/components/base/Button';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices } from '@/components/form/lookup';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { shortListField } from './devices';
import { endBody, type ProjectForm, type RemarkForm } from './ending';
import { type Project, projectsOf } from './projects';

interface Props extends Asked<EndedWork | 'cancel'> {
  task: WorkTask;
  work: '维修' | '保养';
  /** The company's own staff have done the work. */
  isOwn: boolean;
}

const remarkRows: FormField<RemarkForm>[] = [
  { type: 'input', title: '说明', name: 'description', attr: { numberOfLines: 3, maxLen: 200 } },
  { type: 'upload', title: '图片', name: 'pictureUrl', attr: { fileType: 'image', num: 9 } },
];

/** Asks how the projects of a task were done. The task can also be cancelled here. */
export function EndDialog({ task, work, isOwn, onSubmit, close }: Props): React.ReactNode {
  const projects = projectsOf(task);
  const forms = React.useRef<(KtDialogPageList<ProjectForm> | null)[]>([]);
  const remark = React.useRef<KtDialogPageList<RemarkForm>>(null);
  /** Whether something was entered for a project. */
  const [isBegun, begin] = React.useState(false);
  const people = (task.dispatchInfo?.principals ?? []).map(({ employeeName, employeeId }) => ({
    label: employeeName ?? '',
    value: employeeId,
  }));

  const fieldsOf = ({ projectId, content }: Project): FormField<ProjectForm>[] => {
    const methods =
      work === '维修'
        ? choices(vodidiProduction.getRepairMethodList, 'repairMethod', 'repairMethod', { repairProjectId: projectId })
        : choices(vodidiProduction.getMaintainMethodList, 'maintainMethod', 'maintainMethod', { maintainProjectId: projectId });
    const told = (title: string) => ({ required: true, requiredMsg: `${content}的${title}` });
    return [
      { ...shortListField(`${work}方法`, 'method', methods, { showAdd: true, placeholder: '请选择或搜索后输入' }), ...told(`${work}方法`) },
      // Regular upkeep is assigned to nobody, so its people aren't asked for.
      ...(isOwn && people.length
        ? [
            {
              type: 'select',
              title: `${work}人`,
              name: 'people',
              ...told(`${work}人`),
              attr: { list: people, multiple: true, showSearchBar: false },
            } satisfies FormField<ProjectForm>,
          ]
        : []),
    ];
  };

  // If a project is incomplete, none is sent: the task would end without it.
  const submit = (): void => {
    const filled = forms.current.slice(0, projects.length);
    if (filled.some((form) => form?.requiredForm()) || remark.current?.requiredForm()) return;
    onSubmit(
      endBody(
        task,
        filled.map((form) => form?.values ?? {}),
        isOwn,
        remark.current?.values,
      ),
    );
  };

  return (
    <KtDialog title={`结束${work}`} holds={isBegun} close={close} onSubmit={submit}>
      {projects.map((project, index) => (
        <React.Fragment key={index}>
          <Text style={styles.title}>
            {work}项目： {project.content}
          </Text>
          <KtDialogPageList<ProjectForm>
            ref={(form) => void (forms.current[index] = form)}
            list={fieldsOf(project)}
            itemValue={people.length === 1 ? { people } : undefined}
            onChange={() => begin(true)}
          />
        </React.Fragment>
      ))}
      {isOwn && <KtDialogPageList<RemarkForm> ref={remark} list={remarkRows} style={styles.remark} />}
      <Button
        type="white"
        title={`取消${work}单`}
        color={role.danger}
        onPress={() => ktOperateBtn.cancel(() => onSubmit('cancel'))}
        style={styles.cancel}
      />
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: 12, paddingTop: 12, paddingBottom: 8, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  remark: { marginTop: 8 },
  cancel: { marginHorizontal: 12, marginTop: 24 },
});
