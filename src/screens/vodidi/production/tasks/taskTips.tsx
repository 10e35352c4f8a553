import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { MaterialSituation, ProductionTask, TaskLine } from '@/api/records/production/tasks';
import { vodidiProduction } from '@/api/vodidiProduction';
import { TextTips } from '@/components/base/TextTips';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import type { Page } from '@/documents/operation';
import { linesOf } from './taskLines';

/** The missing quantity of a material. */
export const shortageOf = ({ needNum, stockNum }: NonNullable<TaskLine['materials']>[number]): number =>
  Math.max(0, unit.math.subtract(needNum, stockNum));

/** The name of a product, and whether there is enough material for it. A press shows the needed quantities. */
export function MaterialTip({ text, line: { materials } }: { text: string; line: TaskLine }): React.ReactNode {
  if (!materials?.length) return <Text style={styles.text}>{text}</Text>;
  const isShort = materials.some((material) => shortageOf(material) > 0);
  return (
    <TextTips
      value={isShort ? `${text}（缺料）` : text}
      placement="bottom-start"
      textStyle={{ color: isShort ? role.danger : role.action }}
      TipsComponent={() => (
        <KtPolicyTable
          columns={[
            { name: '原料', key: 'productName' },
            { name: '需求量', width: 72, render: ({ row }) => String(row.needNum ?? '') },
            { name: '短缺量', width: 72, render: ({ row }) => String(shortageOf(row)) },
          ]}
          data={materials}
        />
      )}
    />
  );
}

/** The server's answers about the materials: the text, and the quantity that is listed. */
const situations = {
  COMPLETE: { text: '已齐套', name: '齐套量', number: 'completeNum' },
  SHORT: { text: '未齐套', name: '短缺量', number: 'shortNum' },
  UNKNOWN: { text: '未维护物料', name: '数量', number: 'shortNum' },
} as const;

interface SituationProps {
  line: TaskLine;
  page: Page;
  onFound: (text: string) => void;
}

function Situation({ line, page, onFound }: SituationProps): React.ReactNode {
  const [found, setFound] = React.useState<MaterialSituation>();
  const [fault, setFault] = React.useState('');
  React.useEffect(() => {
    const { productId, goodsId, customerId, planQuantity, orderSn } = line;
    page.read(call(vodidiProduction.getMaterialCompleteSituation, { productId, goodsId, customerId, planQuantity, orderSn })).then(
      (answer = {}) => {
        setFound(answer);
        onFound(situations[answer.situationEnum ?? 'UNKNOWN'].text);
      },
      (reason: unknown) => setFault(failureText(reason)),
    );
  }, []); // oxlint-disable-line react/exhaustive-deps -- read once for each press.
  if (!found) return <Text style={styles.text}>{fault || '加载中...'}</Text>;
  if (!found.resultDtoList?.length) return <Text style={styles.text}>该产品没有物料信息</Text>;
  const { name, number } = situations[found.situationEnum ?? 'UNKNOWN'];
  return (
    <KtPolicyTable
      columns={[
        { name: '物料名称', key: 'productName' },
        { name, width: 90, render: ({ row }) => String(row[number] ?? '') },
      ]}
      data={found.resultDtoList}
    />
  );
}

/** Whether there is enough material for a product. It is read when the user presses. */
export function SituationTip({ line, page }: Omit<SituationProps, 'onFound'>): React.ReactNode {
  const [text, setText] = React.useState('查看');
  return (
    <TextTips
      value={text}
      placement="bottom-end"
      textStyle={styles.link}
      TipsComponent={() => <Situation line={line} page={page} onFound={setText} />}
    />
  );
}

/** The batches that an order has made. */
export function BatchTip({ task, page }: { task: ProductionTask; page: Page }): React.ReactNode {
  const [numbers, setNumbers] = React.useState<string[]>([]);
  React.useEffect(() => {
    const { manufactureSn } = task;
    if (!manufactureSn) return;
    const productIdList = [...new Set(linesOf(task).map(({ productId }) => productId))];
    page
      .read(call(momCommon.selectBatchNoByProductIdList, { productIdList, manufactureSn }))
      .then(
        (answer = []) => setNumbers(answer.flatMap(({ batchNoList }) => (batchNoList ?? []).flatMap((number) => number ?? []))),
        tellUnread,
      );
  }, [task, page]);
  if (!numbers.length) return <Text style={styles.quiet}>查看</Text>;
  return RenderTextTips(
    '查看',
    numbers.map((text) => ({ text })),
    { placement: 'bottom-end', tipsWidth: 200, renderTextComponent: (text) => <Text style={styles.link}>{text}</Text> },
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  quiet: { fontSize: 14, lineHeight: 20, color: role.quiet },
  link: { fontSize: 14, lineHeight: 20, color: role.action },
});
