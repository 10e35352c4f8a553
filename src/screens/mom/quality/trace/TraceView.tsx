import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Trace, TracedMaterial } from '@/api/records/mom/traces';
import type { ButtonProps } from '@/components/base/Button';
import { TextButton } from '@/components/base/TextButton';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtTextList } from '@/components/card/KtTextList';
import { UploadPicker } from '@/components/form/UploadPicker';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { waitFor } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { orderCaption } from '../../kit/caption';

/** The materials of a product, and the pictures of its procedures. */
export type Contents = Pick<Trace, 'productTraceabilityBomItemDtoList' | 'techProductProcedurePicDtoList'>;

/** A material that was opened, on the way down from the product. */
interface Step {
  material: TracedMaterial;
  contents: Contents;
}

interface Props {
  trace: Trace;
  /** The scanned code. Pieces of one product differ in nothing else. */
  code?: string;
  /** Whether a material has materials of its own, and how they are read. */
  canOpen: (material: TracedMaterial) => boolean;
  open: (material: TracedMaterial) => Promise<Contents>;
}

export const periodOf = ({ startWorkTime, endWorkTime }: Trace): string =>
  [startWorkTime, endWorkTime].flatMap((time) => unit.formatDate(time, 'YYYY.MM.DD HH:mm') || []).join('~');

export const traceFacts = (trace: Trace): Fact[] => [
  ['产品名称', trace.productName],
  ['客户名称', trace.customerName],
  ['生产班组', trace.groupName],
  ['生产时间', periodOf(trace)],
];

/** The origin of a product and its materials, one level at a time. */
export function TraceView({ trace, code, canOpen, open }: Props): React.ReactNode {
  const [way, go] = React.useState<Step[]>([]);
  const last = way.at(-1);
  const { productTraceabilityBomItemDtoList: materials, techProductProcedurePicDtoList: pictures }: Contents = last?.contents ?? trace;

  const descend = (material: TracedMaterial): void =>
    void waitFor('正在加载中...', async () => {
      const contents = await open(material);
      go([...way, { material, contents }]);
    });

  // If the product is read again, the opened material stays open.
  const opened = React.useRef({ last, open });
  React.useEffect(() => void (opened.current = { last, open }));
  React.useEffect(() => {
    const { last: step, open: read } = opened.current;
    if (!step) return;
    const replace = (contents: Contents): void => go((now) => now.map((each) => (each === step ? { ...each, contents } : each)));
    void read(step.material).then(replace, tellUnread);
  }, [trace]);

  return (
    <>
      <KtTextList
        title="产品信息"
        list={[
          ...(code ? [['条码', code] as Fact] : []),
          ...traceFacts(trace),
          [orderCaption(), trace.manufactureSn] as Fact,
          ['订单编号', trace.orderSn] as Fact,
        ].map(toRow)}
      />
      <KtTextList title="物料清单">
        {last && (
          <View style={styles.row}>
            <Text style={styles.name}>{way.map(({ material }) => nameOf(material)).join(' / ')}</Text>
            <TextButton title="返回上级" onPress={() => go(way.slice(0, -1))} />
          </View>
        )}
        {materials?.map((material, index) => (
          <View key={material.id ?? index} style={styles.row}>
            <View style={styles.material}>
              {Boolean(material.productName) && <Text style={styles.name}>{material.productName}</Text>}
              <Text style={styles.nature}>{material.materialProductNature || '-'}</Text>
            </View>
            {canOpen(material) && (
              <TextButton title="查看" accessibilityLabel={`查看${nameOf(material)}`} onPress={() => descend(material)} />
            )}
          </View>
        ))}
        {!materials?.length && <KtListEmptyView isSmall />}
      </KtTextList>
      {pictures?.map(({ procedureName, picUrlList }, index) => (
        <KtTextList key={index} title={procedureName || '工序图片'}>
          <View style={styles.pictures}>
            <UploadPicker disabled list={picUrlList ?? []} />
          </View>
        </KtTextList>
      ))}
    </>
  );
}

const nameOf = ({ productName, materialProductNature }: TracedMaterial): string => productName || materialProductNature || '-';

/** The bar below a product: a hint where to find more, and the buttons. */
export const TraceBar = ({ buttons }: { buttons: ButtonProps[] }): React.ReactNode => (
  <>
    <Text style={styles.hint}>请到电脑端查看更多溯源信息</Text>
    <KtDetailButton list={buttons} style={styles.bar} />
  </>
);

const styles = StyleSheet.create({
  bar: { borderTopWidth: 0 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingLeft: 12,
    paddingVertical: 4,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  material: { flex: 1 },
  name: { flex: 1, fontSize: 16, lineHeight: 22, color: role.ink },
  nature: { fontSize: 14, lineHeight: 20, color: role.quiet },
  pictures: { padding: 12 },
  hint: {
    paddingHorizontal: 12,
    paddingTop: 8,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: role.quiet,
    backgroundColor: role.surface,
  },
});
