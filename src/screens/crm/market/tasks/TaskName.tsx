import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { CrmTask } from '@/api/records/crm/tasks';
import { role } from '@/components/theme';
import type { HeadProps } from '@/documents/kind';

/** The name of the task whose screen this is. Several tasks run at the same time, and their screens look alike. */
export const TaskName = ({ page }: HeadProps): React.ReactNode => {
  const { activityName } = page.routeParams as CrmTask;
  return activityName ? <Text style={styles.name}>{activityName}</Text> : null;
};

const styles = StyleSheet.create({
  name: { paddingHorizontal: 12, paddingTop: 8, paddingBottom: 4, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
});
