import React from 'react';
import type { ProductionTask, TaskLine, TaskState } from '@/api/records/production/tasks';
import { Lines } from '@/components/base/Lines';
import { KtProductList } from '@/components/card/KtProductList';
import type { TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import type { TextRow } from '@/components/card/KtTextItem';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { isPicture } from '@/components/viewer/attachments';
import { FileItem } from '@/components/viewer/FileItem';
import { DataList } from '../kit/DataList';
import { type InfoEntry, InfoList } from '../kit/InfoList';
import type { Subject } from './subjects';
import {
  captionOf,
  counted,
  formatItem,
  isWaiting,
  linesOf,
  progressFacts,
  type Quantity,
  quantityOf,
  receiverOf,
  shiftText,
  textsOf,
  workTimeText,
} from './taskLines';
import type { TaskScreen } from './taskScreen';
import { BatchTip, MaterialTip, SituationTip } from './taskTips';

interface Props {
  task: ProductionTask;
  state: TaskState;
  subject: Subject;
  screen: TaskScreen;
  page: Page;
}

/** A quantity with its unit. Empty if it is 0, which means that it is unknown. */
const said = (line: TaskLine, quantity: Quantity): string => (Number(line[quantity]) ? counted(line, quantity) : '');

/** The planned date, and the day on which it was closed. */
function scheduleFacts({ task, state, subject, screen, page }: Props): Fact[] {
  const { orderDate, businessTime, dischargeSn } = task;
  const date: Fact = ['排产日期', unit.formatDate(orderDate)];
  const isPlain = isWaiting(state) && !screen.showsPlans;
  const batches: TextRow[] = isPlain ? [] : [{ label: '批号', render: () => <BatchTip task={task} page={page} /> }];
  const closed: Fact[] = state === 'CLOSED' ? [[screen.closedOn, unit.formatDate(businessTime)]] : [];
  if (!subject.isPlanned) return [date, ...batches, ...closed];
  const customer: Fact = ['客户名称', linesOf(task)[0]?.customerName];
  return isPlain ? [customer] : [customer, ['排程单号', dischargeSn], date, ...batches, ...closed];
}

const nobody: InfoEntry['rows'] = [{ label: '作业人员' }];

/** The line, the team and the shift, and the warehouse or the people who get the goods. */
function infoEntries(task: ProductionTask, subject: Subject): InfoEntry[] {
  const { productionLineName, groupName, schedulingName, dispatchs } = task;
  const line = [
    { label: '生产线', value: productionLineName },
    { label: '班次', value: subject.isPlanned ? schedulingName : shiftText(task) },
    { label: '班组', value: groupName },
  ];
  const people = (dispatchs ?? [])
    .filter(({ type }) => subject.isPlanned || type !== 'WAREHOUSE')
    .map(({ typeMean, staffName }) => ({ label: typeMean ?? '', value: staffName }));
  const receiver: InfoEntry = { iconName: 'warehouse', color: role.quiet, rows: [{ label: '入库名称', value: receiverOf(task, subject) }] };
  return [
    ...(subject.isPlanned ? [] : [receiver]),
    { iconName: 'menu-settings', color: role.action, title: '生产线', rows: line },
    { iconName: 'userinfo', color: role.amount, rows: people.length ? people : nobody },
  ];
}

const columnsFor = (state: TaskState): TableColumn<TaskLine>[] => {
  const name = (line: TaskLine): string => (isWaiting(state) ? line.unionProductName : line.productName) ?? line.productName ?? '';
  const product: TableColumn<TaskLine> = {
    name: '产品名称',
    align: 'left',
    render: ({ row }) => <MaterialTip text={name(row)} line={row} />,
  };
  const column = (title: string, key: Quantity): TableColumn<TaskLine> => ({ name: title, width: 96, render: ({ row }) => said(row, key) });
  if (isWaiting(state)) return [product, { name: '数量', width: 96, render: ({ row }) => quantityOf(row, state) }];
  return state === 'SCHEDULED'
    ? [product, column('计划量', 'planQuantity'), column('排产量', 'scheduleQuantity')]
    : [product, column('排单量', 'scheduleQuantity'), column('入库量', 'productionQuantity')];
};

function lineFacts(line: TaskLine, state: TaskState, page: Page): Fact[] {
  const { customerName, orderSn, groupName, productionLineName } = line;
  const customer: Fact = ['客户名称', customerName];
  const materials: Fact = { label: '物料齐套', render: () => <SituationTip line={line} page={page} /> };
  return isWaiting(state)
    ? [customer, ['单据号', orderSn], ['排单量分解', said(line, 'planQuantity')], ['已派工量', said(line, 'scheduleQuantity')], materials]
    : [
        ['班次班组', groupName],
        ['生产线名称', productionLineName],
        ['生产计划单号', orderSn],
        customer,
        ['排产量', said(line, 'scheduleQuantity')],
        materials,
      ];
}

/** A schedule or a manufacture order with its products, its line and its people. */
export function TaskBody(props: Props): React.ReactNode {
  const { task, state, subject, page } = props;
  const lines = linesOf(task);
  const drawLine = React.useCallback(
    (line: TaskLine, { index }: { index: number }) => (
      <KtTextList title={`排产信息${String(index + 1).padStart(2, '0')}`} list={lineFacts(line, state, page).map(toRow)} />
    ),
    [state, page],
  );
  const isHourly = subject.value === 'SCHEDULE_BY_HOURS';
  return (
    <>
      {subject.isPlanned ? (
        <KtProductList
          title={captionOf(task, state, subject, true)}
          list={lines.map((line) => ({ ...formatItem(line, state), expandList: progressFacts(line, task, state) }))}
        />
      ) : (
        <KtTextList list={textsOf(task, state, subject, true).map(toRow)} />
      )}
      {isHourly ? (
        <KtTextList
          title="其他"
          list={[
            toRow(['生产线名称', task.productionLineName]),
            toRow(['客户名称', lines[0]?.customerName]),
            toRow(['排产时间', workTimeText(task)]),
          ]}
        />
      ) : (
        <>
          <KtTextList title="排产信息" list={scheduleFacts(props).map(toRow)} />
          {!isWaiting(state) && <InfoList list={infoEntries(task, subject)} />}
        </>
      )}
      {!subject.isPlanned && lines.length > 0 && (
        <>
          <DataList title="产品信息" columns={columnsFor(state)} list={lines} />
          <Lines lines={lines} draw={drawLine} />
        </>
      )}
      {Boolean(task.annex) && (
        <KtTextList title="附件">
          <FileItem
            name={task.annex?.split('/').at(-1)}
            path={task.annex}
            picture={isPicture(task.annex) ? { uri: unit.getUploadUrl(task.annex) } : undefined}
          />
        </KtTextList>
      )}
    </>
  );
}
