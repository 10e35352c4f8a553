import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type Call, call } from '@/api/endpoint';
import { momEquipment } from '@/api/momEquipment';
import { momProduction } from '@/api/momProduction';
import type { SpotCheckState } from '@/api/records/mom/equipment';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { readAll } from '@/components/list/readAll';
import { role } from '@/components/theme';
import { isSame } from '@/core/trees';
import { type Kind, type Tab, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { companyOwner } from '@/documents/owners';
import { free } from '@/documents/usual';
import { sendEntered } from '../../kit/inspection/sendEntered';
import { timeSearch } from '../../kit/search';
import { deviceField, deviceLabel } from './fields';
import { CheckBody, CheckedBody, MissedBody, resultIn } from './SpotCheckBody';
import { itemsOf, type OpenCheck, placeFacts, progressOf, resultOf } from './spotCheckItems';

/** The classes of a device. Each one opens by itself. */
const Classes: Tab<OpenCheck>['CardExtra'] = ({ doc, onOpen }) => (
  <View style={styles.classes}>
    {doc.checkMsgDto?.map((each) => (
      <Touch
        key={each.classId}
        accessibilityRole="button"
        accessibilityLabel={`点检${each.className ?? ''}`}
        onPress={() => onOpen({ ...doc, classId: each.classId })}
        style={styles.class}
      >
        <Text style={styles.name}>{each.className || '点检项目'}</Text>
        <Text style={styles.progress}>{progressOf(each)}</Text>
        <Icon name="back" style={styles.icon} />
      </Touch>
    ))}
  </View>
);

/** Everybody at the device can submit its check: no permission is needed. */
const check = operation({
  ...free,
  title: '提交',
  isFor: ({ items }: OpenCheck, { isDetail }) => isDetail && Boolean(items?.length),
  send: (open, _nothing, page) => sendEntered(call(momEquipment.equiCheck, resultOf(open, resultIn(page) ?? {})), page, 'result'),
});

const withItems = (named: OpenCheck, state: SpotCheckState): Call<OpenCheck> => {
  const { method, body } = itemsOf(named, state);
  return { method: async (asked) => ({ ...named, items: await method(asked) }), body };
};

/** A check with its counts as they are now: colleagues may have been at the device since the list was read. */
const countedAnew = (named: OpenCheck): Call<OpenCheck | undefined> => ({
  method: async (permission: { rel?: string }) => {
    const asked = { spotCheckState: 'WAIT_START', equiNo: named.equiNo, pageSize: 200, ...permission } as const;
    // A device has its own for each shift.
    const waiting = await readAll((pageIndex) => momEquipment.spotCheckPageList({ ...asked, pageIndex }));
    const now = waiting.find(({ id }) => isSame(id, named.id));
    if (!now) return undefined;
    const { method, body } = withItems({ ...named, checkMsgDto: now.checkMsgDto }, 'WAIT_START');
    return method({ ...body, ...permission });
  },
  body: {},
});

const inState = (title: string, state: SpotCheckState, more: Partial<Tab<OpenCheck>>) =>
  tab<OpenCheck>({
    title,
    value: state,
    list: call(momEquipment.spotCheckPageList, { spotCheckState: state }),
    detail: (named) => withItems(named, state),
    owner: (row) => companyOwner(deviceLabel(row), undefined),
    facts: placeFacts,
    CardExtra: Classes,
    ...more,
  });

const searchIn = (state: SpotCheckState): Partial<Tab<OpenCheck>> => ({
  search: () => [deviceField('prodLineName', momProduction.selectEqui, { spotCheckEnum: state }), timeSearch],
  searchNames: { prodLineName: 'equiNo' },
});

/** Routine checks of devices: each class is checked several times in a shift. */
export const spotChecks: Kind<OpenCheck> = {
  title: '点检',
  detailTitle: '点检详情',
  tabs: [
    inState('待点检', 'WAIT_START', {
      ...searchIn('WAIT_START'),
      detail: countedAnew,
      Body: CheckBody,
      // After a check, the server sends the items of the next check, which look the same.
      onDetail: { isReadOnce: true },
      operations: [check],
    }),
    inState('已点检', 'END', { ...searchIn('END'), Body: CheckedBody }),
    inState('未点检', 'WAIT_SPOT', { Body: MissedBody }),
  ],
};

const styles = StyleSheet.create({
  classes: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  class: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingHorizontal: 12 },
  name: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  progress: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  icon: { fontSize: 14, color: role.quiet, transform: [{ rotate: '180deg' }] },
});
