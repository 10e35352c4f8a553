import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { answered, call } from '@/api/endpoint';
import type { Material, WorkFile } from '@/api/records/people/workFiles';
import { vodidiControl } from '@/api/vodidiControl';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type BodyProps, type Kind, noDetail, type Tab, tab } from '../kind';
import { withMakers } from '../makers';
import { FileCard } from './FileCard';
import { addFile, editFile, removeFile, shareFile } from './fileOperations';

/** Where the texts of all these lists are read. Whatever system has them shares the route. */
export const readingRoute = 'VodidiDailyDocWorkbenchDetail';

const names: Record<Material, string> = { FILE: '文档名称', VIDEO: '视频名称' };

/** One of the user's own files. */
const nameField = (material: Material): FormField =>
  choiceField(
    names[material],
    'fileName',
    'selectData',
    choices(vodidiControl.appGetFiles, 'fileName', 'fileName', { materialType: material }),
    { placeholder: '请选择' },
  );

/** What all lists of files have in common. */
export const asFiles = {
  // A text is no document of its list: it has a screen for itself, and other files open in a viewer.
  detail: noDetail,
  total: (count: number) => `共有${count}个文件`,
  caption: ({ fileName }: WorkFile) => ({ left: fileName }),
  Card: FileCard,
} satisfies Partial<Tab<WorkFile>>;

/** What the user has written or uploaded. */
export const ownFiles = (title: string, materialType: Material): Tab<WorkFile> =>
  tab<WorkFile>({
    ...asFiles,
    title,
    value: 'MY_FILE',
    list: call(vodidiControl.listWorkbenchesFilePage, { documentType: 'MY_FILE', materialType }),
    search: () => [nameField(materialType), periodField],
    add: addFile(materialType),
    operations: [...shareFile, ...editFile(materialType), removeFile],
  });

/** What others have made public. */
export const publicFiles = (title: string, materialType: Material): Tab<WorkFile> =>
  tab<WorkFile>({
    ...asFiles,
    title,
    value: 'PUBLIC_FILE',
    list: call(vodidiControl.listWorkbenchesFilePage, { documentType: 'PUBLIC_FILE', materialType }),
    complete: withMakers,
    search: () => [{ type: 'input', title: names[materialType], name: 'fileName' }, periodField],
  });

const Reading = ({ doc }: BodyProps<WorkFile>): React.ReactNode => (
  <View style={styles.page}>
    <Text selectable accessibilityRole="header" style={styles.title}>
      {doc.fileName}
    </Text>
    <Text style={styles.date}>{unit.formatDate(doc.createDate, 'YYYY-MM-DD HH:mm')}</Text>
    <Text selectable style={styles.text}>
      {doc.writeContent}
    </Text>
  </View>
);

/** One written document, to be read. */
export const reading: Kind<WorkFile> = {
  title: '文档查看',
  detailTitle: '文档查看',
  tabs: [
    tab<WorkFile>({
      title: '文档',
      list: answered({ records: [] }),
      detail: ({ fileId }) => call(vodidiControl.getFileInformation, { fileId }),
      Body: Reading,
    }),
  ],
};

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: 16, gap: 8, backgroundColor: role.surface },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '600', color: role.ink },
  date: { fontSize: 12, lineHeight: 16, color: role.quiet },
  text: { fontSize: 16, lineHeight: 26, color: role.ink },
});
