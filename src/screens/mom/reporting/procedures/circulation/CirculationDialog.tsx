import React from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import type { CirculatedPackage, CirculatingPiece } from '@/api/records/mom/loadings';
import { SafeBottom } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtDialog } from '@/components/form/KtDialog';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { TabBar } from '@/components/list/TabBar';
import { Alert } from '@/components/overlay/alert';
import { waitFor } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { KtPageDialogFlatList } from '@/orders/goods/dialogs/KtPageDialogFlatList';
import { FactsCard } from '@/screens/mom/kit/FactsCard';
import { type Circulating, packageFacts, type Piece, timeOf, withTouched } from './circulation';

const PieceLine = ({ piece, index, children }: React.PropsWithChildren<{ piece: CirculatingPiece; index: number }>): React.ReactNode => (
  <View style={[styles.piece, index % 2 === 1 && styles.shaded]}>
    <View style={styles.texts}>
      <Text style={styles.label}>{timeOf(piece.businessTime)}</Text>
      <Text style={styles.text}>{piece.staffName || '--'}</Text>
    </View>
    {children}
  </View>
);

/** The content of a package. */
const PackageDialog = ({ entry, close }: { entry: CirculatedPackage; close: () => void }): React.ReactNode => (
  <KtDialog title="详情" holds={false} showButton={false} close={close}>
    <Text style={styles.head}>
      单号：{entry.circulateSn || '--'}
      {'\n'}当前共有{entry.circulateQuantity || '0'}条产品信息
    </Text>
    {entry.prodAccumulateWaitCirculateDtoList?.map((piece, index) => (
      <PieceLine key={index} piece={piece} index={index}>
        <View style={styles.numbers}>
          <Text style={styles.text}>{piece.sortNo || '--'}</Text>
          <Text style={styles.label}>{piece.batchNo || '--'}</Text>
        </View>
      </PieceLine>
    ))}
  </KtDialog>
);

interface Props extends Asked<{ circulateSn: string; sortNoList: string[] }> {
  circulation: Circulating;
  waiting: Piece[];
}

/** The pieces that wait for a package, and the packages that were sent on. */
export function CirculationDialog({ circulation, waiting, onSubmit, close }: Props): React.ReactNode {
  const { row, circulateSn, readWaiting, readPackages } = circulation;
  const [tab, setTab] = React.useState(0);
  const [pieces, setPieces] = React.useState(waiting);
  const [packages, setPackages] = React.useState<CirculatedPackage[]>([]);
  const [isLoading, setLoading] = React.useState(false);
  const [shown, show] = React.useState<CirculatedPackage>();

  /** Reads the pieces again. The ticked pieces stay ticked. */
  const readPieces = async (): Promise<void> => {
    const found = await readWaiting();
    const ticked = pieces.filter(({ isChosen }) => isChosen);
    setPieces(ticked.reduce((all, { sortNo }) => withTouched(all, sortNo), found));
  };

  const change = async (next: number): Promise<void> => {
    setTab(next);
    setPackages([]);
    setLoading(true);
    await waitFor('正在加载中...', async () => (next ? setPackages(await readPackages()) : readPieces()));
    setLoading(false);
  };

  const circulate = (): void => {
    const chosen = pieces.filter(({ isChosen }) => isChosen);
    if (!chosen.length) {
      unit.Toast.show('请至少选中一条序列号!');
      return;
    }
    const sortNoList = chosen.flatMap(({ sortNo }) => sortNo || []);
    const alert = Layer.show(() => (
      <Alert
        title={`流转单号：${circulateSn}`}
        content={`本流转包装共有${chosen.length}个加工件`}
        options={[{ text: '取消' }, { text: '确定', onPress: () => onSubmit({ circulateSn, sortNoList }) }]}
        cancel={() => alert.close()}
      />
    ));
  };

  const drawPiece = ({ item, index }: { item: Piece; index: number }): React.ReactElement => (
    <PieceLine piece={item} index={index}>
      <Touch
        accessibilityRole="checkbox"
        accessibilityLabel={`序列号 ${item.sortNo || '--'}`}
        aria-checked={item.isChosen}
        onPress={() => setPieces((all) => withTouched(all, item.sortNo))}
        style={[styles.number, item.isChosen && styles.chosen]}
      >
        <Text style={[styles.text, item.isChosen && styles.chosenText]}>{item.sortNo || '--'}</Text>
      </Touch>
    </PieceLine>
  );

  const drawPackage = ({ item }: { item: CirculatedPackage }): React.ReactElement => (
    <Touch accessibilityRole="button" accessibilityLabel={`流转单 ${item.circulateSn ?? ''}`} onPress={() => show(item)}>
      <View style={styles.name}>
        <UserAvatar title={row.productName} width={32} />
        <Text style={styles.text}>{row.productName || '-'}</Text>
      </View>
      <FactsCard facts={packageFacts(row, item)} />
    </Touch>
  );

  const buttons = [
    { title: '取消', type: 'white', goesBack: true },
    { title: '包装流转', onPress: circulate },
  ] as const;
  const empty = isLoading ? null : <KtListEmptyView />;
  return (
    <KtPageDialogFlatList
      title="查看"
      holds={pieces.some(({ isChosen }) => isChosen)}
      close={close}
      BottomComponent={tab ? undefined : () => <KtDetailButton list={[...buttons]} />}
    >
      <TabBar titles={['待流转', '已流转']} index={tab} onPress={(next) => next !== tab && void change(next)} />
      {tab ? (
        <FlatList
          keyboardShouldPersistTaps="handled"
          data={packages}
          renderItem={drawPackage}
          keyExtractor={(_entry, index) => String(index)}
          ListEmptyComponent={empty}
          ListFooterComponent={SafeBottom}
        />
      ) : (
        <FlatList
          keyboardShouldPersistTaps="handled"
          data={pieces}
          renderItem={drawPiece}
          keyExtractor={(_piece, index) => String(index)}
          ListEmptyComponent={empty}
        />
      )}
      {shown && <PackageDialog entry={shown} close={() => show(undefined)} />}
    </KtPageDialogFlatList>
  );
}

const styles = StyleSheet.create({
  head: { padding: 12, fontSize: 14, lineHeight: 22, fontWeight: '600', color: role.ink },
  piece: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, backgroundColor: role.surface },
  shaded: { backgroundColor: role.page },
  texts: { flex: 1, paddingVertical: 6 },
  text: { fontSize: 16, lineHeight: 22, color: role.ink },
  label: { fontSize: 12, lineHeight: 16, color: role.quiet },
  numbers: { alignItems: 'flex-end' },
  number: {
    minHeight: 44,
    minWidth: 120,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: role.edge,
    borderRadius: 6,
    backgroundColor: role.surface,
  },
  chosen: { backgroundColor: role.action, borderColor: role.action },
  chosenText: { color: role.surface },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingTop: 8 },
});
