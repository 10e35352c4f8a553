import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { call } from '@/api/endpoint';
import type { LeavingItem, LeavingStaff } from '@/api/records/people/employment';
import { vodidiHuman } from '@/api/vodidiHuman';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtTextList } from '@/components/card/KtTextList';
import { listRow, role } from '@/components/theme';
import { confirmation } from '@/documents/ask';
import { DocumentBody } from '@/documents/DocumentBody';
import type { BodyProps, Kind } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { recordTabs } from '../kit/staffRecords';

const itemsOf = ({ itemList }: LeavingStaff): LeavingItem[] => itemList ?? [];

interface ItemsProps {
  items: LeavingItem[];
  ticks: boolean[];
  onTick: (ticks: boolean[]) => void;
}

const Items = ({ items, ticks, onTick }: ItemsProps): React.ReactNode =>
  items.map(({ itemId, itemName }, index) => (
    <Touch
      key={itemId}
      accessibilityRole="checkbox"
      accessibilityState={{ checked: Boolean(ticks[index]) }}
      accessibilityLabel={itemName ?? '-'}
      onPress={() => onTick(items.map((_item, place) => (place === index ? !ticks[place] : Boolean(ticks[place]))))}
      style={styles.item}
    >
      <Tick isChosen={ticks[index]} />
      <Text style={styles.name}>{itemName || '-'}</Text>
    </Touch>
  ));

/** A resignation with the tasks that are left. The ticks are only notes: the server is told when all tasks are done. */
function HandlingBody(props: BodyProps<LeavingStaff>): React.ReactNode {
  const { doc, tab, ticks, onTick } = props;
  const items = itemsOf(doc);
  const isOpen = tab.value === 'CONDUCT';
  return (
    <>
      <DocumentBody {...props} />
      {items.length > 0 && (
        <KtTextList title="办理项目" list={isOpen ? [] : items.map(({ itemName }) => ({ value: itemName }))}>
          {isOpen && <Items items={items} ticks={ticks} onTick={onTick} />}
        </KtTextList>
      )}
    </>
  );
}

const styles = StyleSheet.create({ item: { ...listRow, gap: 12 }, name: { flex: 1, fontSize: 16, lineHeight: 22, color: role.ink } });

const handle = operation({
  point: '办理',
  isFor: (_staff: LeavingStaff, { isDetail }) => isDetail,
  ask: (staff, { chosen }) => {
    const items = itemsOf(staff);
    const done = chosen(items).length;
    if (!done) throw '请先选择一个办理项目';
    const left = items.length - done;
    return confirmation(`${left ? `还有${left}项未勾选，办理后将全部办结。` : ''}你确认要办理吗`);
  },
  send: ({ staffId, resignId }) => call(vodidiHuman.resignUpdateStatus, { staffId, resignId, status: 'ADOPT' }),
});

const tabs = recordTabs<LeavingStaff, 'resignId'>({
  list: vodidiHuman.resignHandleList,
  id: 'resignId',
  tabs: { 待办理: 'CONDUCT', 已办理: 'ADOPT' },
  facts: ({ handoverStaffName }) => [['交接人', handoverStaffName]],
  onDetail: {
    complete: (found, page) =>
      Promise.all(
        found.map(async (staff) => {
          const itemList = await page.read(call(vodidiHuman.resignHandleItemList, { resignId: staff.resignId }));
          return { ...staff, itemList: itemList ?? [] };
        }),
      ),
  },
}).map((tab) => ({ ...tab, Body: HandlingBody, picksLines: true, operations: tab.value === 'CONDUCT' ? [handle] : [] }));

/** The tasks that have to be done before somebody leaves. */
export const resignationHandling: Kind<LeavingStaff> = {
  title: '离职办理',
  listRoute: 'VodidiEmployeeResignation',
  stateName: 'status',
  tabs,
};
