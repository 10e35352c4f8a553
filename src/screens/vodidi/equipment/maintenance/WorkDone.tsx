/*
 * Shows the outcome of repairs or upkeep: a table of projects, followed by a remark with pictures.
 * `WorkDone` brings the records of either kind into one shape through `projectsOf`, so one table
 * serves both, and the word in `work` only changes the headings. `WorkRemark` can also stand alone
 * and shows nothing when it has neither text nor pictures.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { KtTextList } from '@/components/card/KtTextList';
import type { TableColumn } from '@/components/card/KtTable';
import { LinesTable } from '@/components/form/LinesTable';
import { UploadPicker } from '@/components/form/UploadPicker';
import { role } from '@/components/theme';
import { namesOf } from './devices';
import { type Project, type Projects, projectsOf } from './projects';

interface RemarkProps {
  description?: string;
  pictureUrl?: (string | null)[] | null;
}

/** The remark about the work at its end, with pictures. */
export function WorkRemark({ description, pictureUrl }: RemarkProps): React.ReactNode {
  // A missing list counts as empty, and null or empty paths are dropped: [null, 'a.jpg', '']
  // leaves one picture.
  const pictures = (pictureUrl ?? []).filter((path): path is string => Boolean(path));
  if (!description && !pictures.length) return null;
  return (
    <KtTextList title="说明">
      <View style={styles.remark}>
        {Boolean(description) && <Text style={styles.text}>{description}</Text>}
        {pictures.length > 0 && <UploadPicker disabled list={pictures} />}
      </View>
    </KtTextList>
  );
}

interface WorkProps {
  work: '维修' | '保养';
  doc: Projects & RemarkProps;
  title?: string;
}

/** The projects of a task: how they were done and by whom, as far as that is known. */
export function WorkDone({ work, doc, title = `${work}信息` }: WorkProps): React.ReactNode {
  const projects = projectsOf(doc);
  // The columns for method and people appear as soon as one project has a value for them, so a
  // task that isn't done yet shows the contents alone. A condition that fails leaves false or
  // undefined in the list.
  const columns: (TableColumn<Project> | false)[] = [
    { name: `${work}项目`, key: 'content' },
    projects.some(({ method }) => method) && { name: `${work}方法`, key: 'method' },
    projects.some(({ principals }) => principals?.length) && { name: `${work}人`, render: ({ row }) => namesOf(row.principals) },
  ];
  return (
    <>
      <LinesTable title={title} columns={columns.filter((column) => column !== false)} lines={projects} />
      <WorkRemark description={doc.description} pictureUrl={doc.pictureUrl} />
    </>
  );
}

const styles = StyleSheet.create({ remark: { padding: 12, gap: 8 }, text: { fontSize: 14, lineHeight: 20, color: role.ink } });
