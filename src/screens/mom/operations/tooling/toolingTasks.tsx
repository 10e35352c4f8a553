import React from 'react';
import { StyleSheet } from 'react-native';
import { type Call, call } from '@/api/endpoint';
import { momTooling } from '@/api/momTooling';
import type { ScannedTooling, TaskTooling, ToolingTask } from '@/api/records/mom/toolingTasks';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { unit } from '@/core/unit';
import { type Question, form } from '@/documents/ask';
import { toRow } from '@/documents/facts';
import { type Fact, type Kind, noDetail, type Owner, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { onceScanned } from '@/documents/scan';
import { changeOf, installing, replacing, type ToolingDialog, type ToolingForm, toolingLabel, withScanned } from './toolingForms';

interface ToolingWork {
  title: string;
  verb: '更换' | '安装';
  operation: 'REPAIR' | 'INSTALL';
  icon: string;
  dialog: ToolingDialog;
  find: (task: ToolingTask, code: string) => Call<ScannedTooling | undefined>;
  waiting: (task: ToolingTask) => Fact[];
  done: (task: ToolingTask) => Fact[];
}

const wait = '正在加载中...';

/** The numbers tell which mould is meant, so the names are shown to their end. */
const toolingFact = (label: string, list: TaskTooling[] | undefined): Fact => [
  label,
  (list ?? []).map(toolingLabel).join('、') || undefined,
];

/** "1.50小时" */
export const hoursOf = (minutes?: number): string => (minutes ? `${(minutes / 60).toFixed(2)}小时` : '-');

const owner = ({ equipmentName, equipmentImage, createDate, schedulingName, ...place }: ToolingTask): Owner => {
  const { productionLineName, departmentName, groupName } = place;
  const lines = [
    [productionLineName, departmentName, groupName],
    [unit.formatDate(createDate, 'YYYY-MM-DD HH:mm:ss'), schedulingName && `${schedulingName}班次`],
  ];
  const date = lines.map((texts) => texts.filter(Boolean).join('  ')).join('\n');
  return { company: { name: equipmentName, avatar: equipmentImage, date } };
};

const search = (): FormField[] => {
  return [
    choiceField('生产线名称', 'prodLineId', 'productionLineName', choices(momTooling.prodLinePull, 'productionLineName', 'prodLineId')),
    choiceField('工装类型', 'toolingType', 'toolingType', choices(momTooling.toolingTypePull, 'toolingType', 'toolingType')),
  ];
};

/** Tooling that is changed because a line makes another product. The screen is the same with or without former tooling. */
function toolingWork({ title, verb, operation: kind, icon, dialog, find, waiting, done }: ToolingWork): Kind<ToolingTask> {
  const read = async (task: ToolingTask, page: Page, code: string): Promise<ScannedTooling> => {
    const found = await page.read(find(task, code));
    if (!found?.toolingId) throw '没有找到该条码的工装';
    return { ...found, toolingBarcode: code };
  };

  /** The dialog, with a piece if one was scanned before the dialog opened. */
  const change = (task: ToolingTask, page: Page, scanned?: ScannedTooling): Question<ToolingForm> => {
    const values = { ...dialog.begin(task), ...(scanned && withScanned(dialog, task, {}, scanned)) };
    return form<ToolingForm>(
      verb,
      (held, fill) =>
        dialog.fields(task, page, () => {
          const take = async (code: string): Promise<void> => fill(withScanned(dialog, task, held, await read(task, page, code)));
          scannerLayer.showScanner(({ barcodeNum }) => void waitFor(wait, () => take(barcodeNum)));
        }),
      values,
      () => <KtTextItemList list={waiting(task).map(toRow)} style={styles.planned} textStyle={styles.plannedText} />,
    );
  };

  const byHand = operation({
    point: '查询',
    needed: 'never',
    title: verb,
    icon,
    ask: (task: ToolingTask, page) => change(task, page),
    send: (task, entered) => call(momTooling.replace, changeOf(task, entered)),
  });
  const byScan = operation({
    ...byHand,
    title: '扫码',
    icon: 'scan',
    type: 'white',
    ask: (task: ToolingTask, page) =>
      onceScanned(
        (code) => read(task, page, code),
        (found) => change(task, page, found),
        wait,
      ),
  });

  const inState = (name: string, status: string, more: Partial<Kind<ToolingTask>['tabs'][number]>) =>
    tab<ToolingTask>({
      title: name,
      value: status,
      owner,
      search,
      detail: noDetail,
      ...more,
      list: call(momTooling.toolingReplaceList, { operation: kind, type: 'PRODUCT_CHANGE_TOOLING_CHANGE', status }),
    });

  return {
    title,
    tabs: [
      inState(`待${verb}`, 'WAIT_REPLACE', { facts: waiting, operations: [byHand, byScan] }),
      inState(`已${verb}`, 'REPLACED', { facts: (task) => [...done(task), ['耗时', hoursOf(task.timeConsuming)]] }),
    ],
  };
}

const count = (list?: TaskTooling[]): number => list?.length ?? 0;

export const toolingReplacement = toolingWork({
  title: '工装更换',
  verb: '更换',
  operation: 'REPAIR',
  icon: 'return-repair',
  dialog: replacing,
  find: ({ id }, barcodeNum) => call(momTooling.toolingReplaceBarcodeScan, { barcodeNum, toolingReplaceId: id }),
  waiting: ({ toolingType, currentItemList, replaceItemList }) => [
    ['工装类型', toolingType],
    toolingFact('当前工装名称', currentItemList),
    toolingFact('需更换工装名称', replaceItemList),
    ['数量', count(currentItemList)],
  ],
  done: ({ currentItemList, replaceItemList }) => [
    ['工装类型', replaceItemList?.[0]?.toolingType],
    toolingFact('原工装名称', currentItemList),
    toolingFact('已更换工装名称', replaceItemList),
    ['数量', count(replaceItemList)],
  ],
});

export const toolingInstallation = toolingWork({
  title: '工装安装',
  verb: '安装',
  operation: 'INSTALL',
  icon: 'tool-install',
  dialog: installing,
  find: ({ id }, toolingBarcode) =>
    call(momTooling.toolingReplaceScanBarcode, { toolingBarcode, toolingReplaceId: id, installFlag: false }),
  waiting: ({ toolingType, replaceItemList }) => [
    ['工装类型', replaceItemList?.[0]?.toolingType ?? toolingType],
    toolingFact('需安装工装名称', replaceItemList),
    ['数量', count(replaceItemList)],
  ],
  done: ({ replaceItemList }) => [
    ['工装类型', replaceItemList?.[0]?.toolingType],
    toolingFact('已安装工装名称', replaceItemList),
    ['数量', count(replaceItemList)],
  ],
});

const styles = StyleSheet.create({ planned: { padding: 12 }, plannedText: { fontSize: 14, lineHeight: 20 } });
