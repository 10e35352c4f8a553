import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { ProjectTask, TaskStage } from '@/api/records/saleProjects/saleProjects';
import { vodidiSale } from '@/api/vodidiSale';
import { Button } from '@/components/base/Button';
import { KtProgress } from '@/components/card/KtProgress';
import type { FormField } from '@/components/form/formField';
import { filePaths } from '@/components/form/uploads';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { DocumentBody } from '@/documents/DocumentBody';
import type { BodyProps } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { buttonsOf } from '@/documents/run';
import type { UploadValues } from '@/components/form/uploadFields';
import { FileItem } from '@/components/viewer/FileItem';

const uploadFields: FormField<UploadValues>[] = [
  { type: 'input', title: '文档名称', name: 'orderAccessoryName', required: true, attr: { placeholder: '请输入', maxLen: 10 } },
  { type: 'upload', title: '', name: 'file', attr: { fileType: 'all', num: 1 } },
];

/** Adds a document to a stage of the task. */
export const uploadTo = ({ id: projectTaskStageId }: TaskStage): Operation<ProjectTask> =>
  operation({
    needed: 'never',
    point: '修改',
    title: '上传附件',
    stays: true,
    ask: () => form<UploadValues>('上传附件', uploadFields),
    send: (_task: ProjectTask, { orderAccessoryName, file }) => {
      const [filePath] = filePaths(file);
      if (!filePath) throw '请上传文件';
      return call(vodidiSale.saveTaskStageFile, { projectTaskStageId, fileName: orderAccessoryName?.value, filePath });
    },
  });

/** A stage is done once it has left a document. */
export const doneStages = ({ projectTaskStageDTOS }: ProjectTask): TaskStage[] =>
  (projectTaskStageDTOS ?? []).filter(({ fileList }) => fileList?.length);

/** A task with its stages and their documents. */
export function TaskStages(props: BodyProps<ProjectTask>): React.ReactNode {
  const { doc: task, page } = props;
  const stages = task.projectTaskStageDTOS ?? [];
  return (
    <>
      <DocumentBody {...props} />
      {stages.length > 0 && <KtProgress percent={Math.round((100 * doneStages(task).length) / stages.length)} style={styles.progress} />}
      {stages.map((stage, index) => (
        <View key={String(stage.id ?? index)} style={styles.stage}>
          <View style={styles.head}>
            <View style={styles.texts}>
              <Text style={styles.name}>{stage.stageName ?? `阶段${index + 1}`}</Text>
              <Text style={styles.date}>截止 {unit.formatDate(stage.endDate) || '-'}</Text>
            </View>
            {task.taskStatus !== 'END' &&
              buttonsOf([uploadTo(stage)], task, page).map((button) => <Button key={index} {...button} type="white" font={14} isSmall />)}
          </View>
          {(stage.fileList ?? []).map(({ fileName, filePath }, place) => (
            <FileItem key={place} name={fileName} path={filePath} />
          ))}
        </View>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  progress: { padding: 12, marginBottom: 8, backgroundColor: role.surface },
  stage: { marginBottom: 8, paddingVertical: 8, backgroundColor: role.surface },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12 },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: role.ink },
  date: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
