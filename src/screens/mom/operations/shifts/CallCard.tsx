import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { SceneCall } from '@/api/records/mom/lineShifts';
import { KtImage } from '@/components/base/KtImage';
import { Touch } from '@/components/base/Touch';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { KtUserCard } from '@/components/card/KtUserCard';
import { role } from '@/components/theme';
import { ImageZoomViewer } from '@/components/viewer/ImageZoomViewer';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';

export const urgencies = { General: '一般', Urgent: '紧急', Very_Urgent: '非常紧急' };

/** The urgency of a call. If it is unknown, the call is an ordinary one. */
export const urgencyOf = ({ emergencyDegree }: SceneCall): string =>
  (urgencies as Record<string, string | undefined>)[emergencyDegree ?? ''] ?? urgencies.General;

const states: Record<string, [label: string, colour: string] | undefined> = {
  WAIT_HANDLE: ['待处理', role.amount],
  ALREADY_HANDLE: ['已处理', role.action],
};

export const stateOf = ({ handleStatus }: SceneCall): [label: string, colour: string] =>
  states[handleStatus ?? ''] ?? ['未处理', role.quiet];

const shiftOf = ({ startWorkTime, endWorkTime }: SceneCall): string =>
  [startWorkTime, endWorkTime].flatMap((time) => unit.formatDate(time, 'YYYY-MM-DD HH:mm:ss') || []).join(' ');

const factsOf = (call: SceneCall): Fact[] => [
  ['呼叫类型', call.callTypeName],
  ['紧急程度', urgencyOf(call)],
  ['班次时间', shiftOf(call)],
  ['说明', call.description],
];

/** How the call was handled so far. */
const resultOf = ({ handleResult, handleMode }: SceneCall): Fact[] => [
  ...(handleResult ? [['处理意见', handleResult === 'NORMAL' ? '正常' : '异常'] satisfies Fact] : []),
  ...(handleMode ? [['处理方法', handleMode] satisfies Fact] : []),
];

/** Somebody's call for help. */
export function CallCard({ call }: { call: SceneCall }): React.ReactNode {
  const [state, colour] = stateOf(call);
  const pictures = [call.picture1, call.picture2].flatMap((path) => path || []);
  const user = { staffName: call.callerName || '-', date: unit.formatDate(call.createDate, 'YYYY.MM.DD HH:mm') };
  return (
    <View style={styles.card}>
      <KtUserCard
        user={user}
        avatar={{ width: 55, height: 55, radius: 27.5 }}
        right={<Text style={[styles.state, { color: colour, borderColor: colour }]}>{state}</Text>}
      />
      <KtTextItemList list={factsOf(call).map(toRow)} style={styles.facts} textStyle={styles.fact} />
      {pictures.length > 0 && (
        <View style={styles.pictures}>
          {pictures.map((path, index) => (
            <Touch
              key={path}
              accessibilityRole="button"
              accessibilityLabel={`查看图片${index + 1}`}
              onPress={() => ImageZoomViewer.show([{ url: unit.getUploadUrl(path) }])}
            >
              <KtImage source={{ uri: path }} style={styles.picture} />
            </Touch>
          ))}
        </View>
      )}
      <KtTextItemList list={resultOf(call).map(toRow)} style={styles.facts} textStyle={styles.fact} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, paddingBottom: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  state: { paddingHorizontal: 8, paddingVertical: 2, borderWidth: 1, borderRadius: 6, fontSize: 12, lineHeight: 18 },
  facts: { paddingHorizontal: 12 },
  fact: { fontSize: 14, lineHeight: 20 },
  pictures: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  picture: { width: 72, height: 72, borderRadius: 6 },
});
