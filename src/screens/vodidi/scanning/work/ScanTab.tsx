import React from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { Call } from '@/api/endpoint';
import type { ButtonProps } from '@/components/base/Button';
import { KtProductList } from '@/components/card/KtProductList';
import type { FormField, FormValues } from '@/components/form/formField';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { select } from '@/components/form/lookup';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { BasePage } from '@/components/page/BasePage';
import { role } from '@/components/theme';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { user } from '@/core/user';
import type { Page } from '@/documents/operation';
import { isGranted, send } from '@/documents/run';
import { SumLine } from '@/documents/SumLine';
import { StorageKtDetailButton } from '../../receiving/kit/StorageKtDetailButton';
import { StorageScannerHeader } from '../../receiving/kit/StorageScannerHeader';
import { StorageScannerInput } from '../../receiving/kit/StorageScannerInput';
import { choose } from './choose';
import { CodeField } from './CodeField';
import { type ScannedLine, totalOf } from './lines';
import type { ScanJob } from './scanJob';
import { ScanSession } from './ScanSession';

interface Props {
  job: ScanJob;
  /** What the screen does with goods: "出库". Its opposite takes codes back. */
  operation: string;
}

/** Actions that leave a screen. All others bring up what lies above it, or end the session. */
const leaving = ['GO_BACK', 'POP', 'POP_TO', 'POP_TO_TOP'];

interface ItemProps {
  line: ScannedLine;
  job: ScanJob;
  onTick: (line: ScannedLine, check: boolean) => void;
}

const ScannedItem = React.memo(function ScannedItem({ line, job, onTick }: ItemProps): React.ReactNode {
  const shown = { ...job.show(line), check: line.check };
  return <KtProductList list={[shown]} showCheck={job.picksLines} onChange={([changed]) => onTick(line, Boolean(changed?.check))} />;
});

/** Goods are scanned one after the other, and sent together. */
export class ScanTab extends BasePage<Props> implements Page {
  readonly isDetail = false;
  private inputs: StorageScannerInput | null = null;
  private list: FlatList<ScannedLine> | null = null;
  private stopGuard?: () => void;
  private isLeaving = false;
  private lineCount = 0;

  read = <Answer,>(call: Call<Answer>): Promise<Answer> => send(call, this.perSearchRel);
  chosen = <Line,>(lines: Line[]): Line[] => lines;

  readonly session = new ScanSession(this.props.job, this, this.props.route.name, () => this.draw());
  private readonly modes = [
    { name: this.props.operation, isBack: false },
    { name: '反冲', isBack: true },
  ];

  override componentDidMount(): void {
    void this.session.resume();
    this.stopGuard = this.props.navigation.addListener('beforeRemove', (event) => {
      if (this.isLeaving || !this.session.hasBegun || !leaving.includes(event.data.action.type)) return;
      event.preventDefault();
      void this.askBeforeLeaving(() => this.props.navigation.dispatch(event.data.action));
    });
  }

  override componentWillUnmount(): void {
    this.stopGuard?.();
    super.componentWillUnmount();
  }

  private async askBeforeLeaving(leave: () => void): Promise<void> {
    const answer = await choose('您正在离开页面,是否需要保存作业结果？', ['取消', '确认']);
    if (!answer) return;
    this.isLeaving = true;
    if (answer === '确认') {
      await this.session.allRead();
      return leave();
    }
    this.session.clear();
    // Whoever gives up scanning goes on by hand, where they can.
    const { route } = this.props.job;
    if (user.getPointRelPath(route).authorityId) this.detailGoback(route);
    else leave();
  }

  private draw(): void {
    const { lines } = this.session.work;
    const hasMore = lines.length > this.lineCount;
    this.lineCount = lines.length;
    this.gestureEnabled(true);
    this.forceUpdate(() => hasMore && this.list?.scrollToEnd());
  }

  /** The gesture would leave without asking. */
  override gestureEnabled(enabled: boolean): void {
    super.gestureEnabled(enabled && !this.session.hasBegun);
  }

  scan = (): void => void scannerLayer.showScanner(({ barcodeNum }) => void this.session.read(barcodeNum));

  // The document

  private get fields(): FormField[] {
    const { party, isPartyBelow, document, count } = this.props.job;
    const rows: FormField[] = [];
    if (document) {
      const { title, searchName, load } = document;
      const field = select(title, 'document', searchName, load(this));
      rows.push({ ...field, attr: { ...field.attr, placeholder: title === '当前单据' ? '请选择单据' : `请选择${title}` } });
    }
    const shown = (title: string, name: string): FormField => ({ type: 'input', title, name, disabled: true, attr: { placeholder: ' ' } });
    if (party) rows.splice(isPartyBelow ? rows.length : 0, 0, shown(party, 'party'));
    if (count) rows.push(shown(count.title, 'count'));
    return rows;
  }

  private get values(): FormValues {
    const { document, lines } = this.session.work;
    return {
      party: { value: document?.party ?? '' },
      document: document && { label: document.label, value: document.sn },
      count: { value: this.props.job.count?.of(lines) },
    };
  }

  private changeDocument = async ({ item }: FormChange): Promise<void> => {
    await this.session.choose(item['document'] ?? {});
    // What was refused does not stay in its row.
    this.inputs?.setValues(this.values);
  };

  // Buttons

  private cancel = async (): Promise<void> => {
    if (!this.session.hasBegun) this.props.navigation.goBack();
    else if ((await choose('取消此单操作,是否确定取消', ['取消', '确认'])) === '确认') this.session.clear();
  };

  private get buttons(): ButtonProps[] {
    const { steps, submit } = this.props.job;
    const isEmpty = !this.session.work.lines.length;
    return [
      ...steps.map(({ title, open }) => ({ title, type: 'white' as const, disabled: isEmpty, onPress: () => void open(this.session) })),
      { title: '提交', disabled: isEmpty || !isGranted(submit, this), onPress: () => void this.session.submit() },
    ];
  }

  // Drawing

  private tick = (line: ScannedLine, check: boolean): void => this.session.tick(line, check);

  private renderLine = ({ item }: { item: ScannedLine }): React.ReactElement => (
    <ScannedItem line={item} job={this.props.job} onTick={this.tick} />
  );

  override renderContent(): React.ReactNode {
    const { session, modes } = this;
    const { lines } = session.work;
    const { isActive = true } = this.props;
    return (
      <View style={styles.page}>
        <StorageScannerInput
          ref={(inputs) => void (this.inputs = inputs)}
          list={this.fields}
          itemValue={this.values}
          onChange={(change) => void this.changeDocument(change)}
        />
        <CodeField isActive={isActive} onRead={(code) => void session.read(code)} />
        <StorageScannerHeader
          title="已扫商品"
          options={modes}
          navIndex={Number(session.isBack)}
          color={session.isBack ? role.danger : role.action}
          onPress={({ isBack }) => session.setBack(isBack)}
          style={styles.mode}
        />
        <FlatList
          ref={(list) => void (this.list = list)}
          data={lines as ScannedLine[]}
          keyExtractor={(_line, index) => String(index)}
          renderItem={this.renderLine}
          ListEmptyComponent={<KtListEmptyView desc={session.isBack ? '没有可反冲的商品' : '请扫描商品条码'} />}
          keyboardShouldPersistTaps="handled"
          style={styles.lines}
        />
        {lines.length > 0 && <SumLine text={`共：${totalOf(lines)}`} />}
        <StorageKtDetailButton leftList={[{ title: '取消', type: 'white', onPress: () => void this.cancel() }]} rightList={this.buttons} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.surface },
  mode: { marginTop: 8, borderTopWidth: 8, borderTopColor: role.page },
  lines: { flex: 1 },
});
