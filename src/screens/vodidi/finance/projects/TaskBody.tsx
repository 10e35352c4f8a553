import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { HandlingItem, ProjectPart, ProjectState, ProjectTask } from '@/api/records/finance/constructionProjects';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { KtPartCard, sumRow } from '@/components/card/KtPartCard';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import type { TextRow } from '@/components/card/KtTextItem';
import { KtTextList } from '@/components/card/KtTextList';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { role } from '@/components/theme';
import { toRow } from '@/documents/facts';
import { type BodyProps, valueOf } from '@/documents/kind';
import { makerOf } from '@/documents/makers';
import { budgetRow, equipmentLine, headRows, implementationRow, openBudgetRow, periodRow, spentRow } from './projectFacts';
import { isDone, isPartwise, type TaskSubject } from './taskWork';

const moneyRow = (record: ProjectPart, state: ProjectState): TextRow => {
  if (state === 'CONFIRM') return openBudgetRow(record);
  return spentRow(state === 'END' ? '总金额' : '支出金额', record);
};

/** The first piece of equipment. A press shows all. */
function equipmentRow({ equipmentName, equipmentNo, arrEquipmentInfo }: ProjectTask): TextRow {
  const all = arrEquipmentInfo?.length ? arrEquipmentInfo : [{ equipmentName, equipmentNo }];
  const named = all.map((each) => [each.equipmentName, each.equipmentNo].filter(Boolean).join(' ') || '-');
  return sumRow('设备信息', named[0]!, named.length > 1 ? named.map((value, index) => ({ label: `设备${index + 1}`, value })) : []);
}

function partRows(part: ProjectPart, state: ProjectState): TextRow[] {
  const isOpen = state === 'CONFIRM';
  return [
    ...(isOpen ? [budgetRow(part)] : []),
    periodRow('子项目周期', part),
    implementationRow(part),
    ...(part.employeeName ? headRows(part) : []),
    ...(isOpen ? [] : [moneyRow(part, state)]),
  ];
}

interface ItemsProps {
  items: HandlingItem[];
  state: ProjectState;
  ticks: boolean[];
  onTick: (ticks: boolean[]) => void;
}

/** The work of an own department, item by item, with those who have done it. */
function Items({ items, state, ticks, onTick }: ItemsProps): React.ReactNode {
  const tick: TableColumn<HandlingItem> = {
    width: 56,
    render: ({ row, index }) => (
      <Touch
        accessibilityRole="checkbox"
        accessibilityState={{ checked: Boolean(ticks[index]) }}
        accessibilityLabel={`选择${row.content ?? `第${index + 1}项`}`}
        disabled={isDone(row)}
        onPress={() => onTick(items.map((_item, place) => (place === index ? !ticks[place] : Boolean(ticks[place]))))}
        style={styles.tick}
      >
        <Tick isChosen={ticks[index]} style={isDone(row) && styles.done} />
      </Touch>
    ),
  };
  const columns: TableColumn<HandlingItem>[] = [
    ...(state === 'UNDERWAY' ? [tick] : []),
    {
      name: '办理顺序',
      width: 80,
      render: ({ index }) => (
        <View style={styles.place}>
          <Text style={styles.number}>{index + 1}</Text>
        </View>
      ),
    },
    { name: '项目名称', render: ({ row }) => row.content || '-' },
    ...(state === 'CONFIRM'
      ? []
      : [{ name: '办理人', width: 84, render: ({ row }) => row.employeeName || '-' } satisfies TableColumn<HandlingItem>]),
  ];
  return (
    <KtTextList title="办理项目">
      <KtTable columns={columns} data={items} />
      {!items.length && <KtListEmptyView />}
    </KtTextList>
  );
}

/** The details of a project that is carried out: its costs, and the single parts of the work. */
export const taskBodyOf = (subject: TaskSubject) =>
  function TaskBody({ doc, tab, page, ticks, onTick }: BodyProps<ProjectTask>): React.ReactNode {
    const state = valueOf(tab) as ProjectState;
    const owner = makerOf({ ...doc, createDate: doc.businessDate ?? doc.createDate });
    const facts = (tab.facts?.(doc, page) ?? []).map(toRow);
    const isInside = subject.implementWays === 'INSIDE_WAYS';
    const parts = doc.parts ?? [];
    /** Servers may leave out who does the work, since it was asked for by that. */
    const asked = (record: ProjectPart): ProjectPart => ({ ...record, ...subject });
    const ended = state === 'END';
    return (
      <>
        {'person' in owner && <KtDetailHeader staff={{ user: owner.person }} textList={facts} />}
        {isPartwise(subject) ? (
          parts.map((part, index) => (
            <KtPartCard
              key={part.implementId ?? index}
              number={part.sonProjectNo}
              isChosen={Boolean(ticks[index])}
              onChoose={ended ? undefined : () => onTick(parts.map((_part, place) => place === index && !ticks[place]))}
              rows={partRows(asked(part), state)}
              equipment={(part.arrEquipmentInfo ?? []).map(equipmentLine)}
              isCounted
            />
          ))
        ) : (
          <KtTextList title="业务信息" list={[...(isInside ? [] : headRows(asked(doc))), equipmentRow(doc), moneyRow(doc, state)]} />
        )}
        {isInside && <Items items={doc.items ?? []} state={state} ticks={ticks} onTick={onTick} />}
      </>
    );
  };

const styles = StyleSheet.create({
  tick: { alignItems: 'center', justifyContent: 'center' },
  done: { color: role.edge },
  place: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center', backgroundColor: role.page },
  number: { fontSize: 14, color: role.ink },
});
