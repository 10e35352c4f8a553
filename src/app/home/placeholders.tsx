import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { role } from '@/components/theme';
import type { Routes } from '@/core/route';

const texts = {
  VodidiUserPlaceholder: '我的',
  VodidiUserApprovalSent: '我的 - 审批动态 - 我发起的',
  VodidiUserApprovalHandled: '我的 - 审批动态 - 我审批的',
  VodidiUserBusinessNotice: '我的 - 业务状态通知消息',
  VodidiUserTaskProduce: '我的 - 任务动态 - 排工生产',
  VodidiUserTaskTimed: '我的 - 任务动态 - 定时任务',
};

/** Screens that only show a line of text. */
export const placeholderRoutes: Routes = Object.fromEntries(
  Object.entries(texts).map(([route, text]) => [
    route,
    async () => ({
      default: () => (
        <View style={styles.page}>
          <Text style={styles.text}>{text}</Text>
        </View>
      ),
    }),
  ]),
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: role.surface },
  text: { fontSize: 16, color: role.ink },
});
