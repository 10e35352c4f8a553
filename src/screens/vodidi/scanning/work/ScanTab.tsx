import React from 'react';
import { FlatList, type ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ButtonProps } from '@/components/base/Button';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtProductList } from '@/components/card/KtProductList';
import type { FormField, FormValues } from '@/components/form/formField';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { select } from '@/components/form/lookup';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { BasePage } from '@/components/page/BasePage';
import { waitFor } from '@/components/overlay/waitFor';
import { leadTo } from '@/components/page/granted';
import { leavingActions } from '@/components/page/beforeLeaving';
import { role } from '@/components/theme';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { user } from '@/core/user';
import { unlessBusy } from '@/core/unlessBusy';
import { ReadAgain } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { SumLine } from '@/documents/SumLine';
import { StorageKtDetailButton } from '@/stock/outbound/StorageKtDetailButton';
import { StorageScannerHeader } from '@/stock/outbound/StorageScannerHeader';
import { StorageScannerInput } from '@/stock/outbound/StorageScannerInput';
import { choose } from './choose';
import { CodeField } from '@/components/scanner/CodeField';
import { isRead, type ScannedLine, totalOf } from './lines';
import { PartyRow } from './PartyRow';
import type { ScanJob } from './scanJob';
import { ScanSession } from './ScanSession';

interface Props {
  job: ScanJob;
  /** What the screen does with goods, such as "出库". The opposite, "反冲", takes codes back. */
  operation: string;
}

interface ItemProps {
  line: ScannedLine;
  job: ScanJob;
  onChange: (line: ScannedLine, changed: Partial<ScannedLine>) => void;
  onRead: (code: string) => void;
}

const ScannedItem = React.memo(function ScannedItem({ line, job, onChange, onRead }: ItemProps): React.ReactNode {
  const change = (changed: Partial<ScannedLine>): void => onChange(line, changed);
  return (
    <KtProductList
      list={[{ ...job.show(line), check: line.check }]}
      showCheck={job.picksLines}
      onChange={([shown]) => change({ check: Boolean(shown?.check) })}
      ProRightComponent={() => job.lineRight?.(line, change, onRead)}
    />
  );
});

/** The tab on which goods are scanned one after the other, and sent together. */
export class ScanTab extends BasePage<Props> implements Page {
  readonly isDetail = false;
  private inputs: StorageScannerInput | null = null;
  private list: FlatList<ScannedLine> | null = null;
  private stopGuard?: () => void;
  private isLeaving = false;
  private drawn: readonly ScannedLine[] = [];
  private unseen?: ScannedLine;

  readonly session = new ScanSession(this.props.job, this, this.props.route.name, () => this.draw());
  private readonly modes = [
    { name: this.props.operation, isBack: false },
    { name: '反冲', isBack: true },
  ];

  override componentDidMount(): void {
    void this.session.resume();
    this.stopGuard = this.props.navigation.addListener('beforeRemove', (event) => {
      if (this.isLeaving || !this.session.hasBegun || !leavingActions.includes(event.data.action.type)) return;
      event.preventDefault();
      // A user who goes back twice is asked once.
      void unlessBusy(this.session.work, () => this.askBeforeLeaving(() => this.props.navigation.dispatch(event.data.action)));
    });
  }

  override componentWillUnmount(): void {
    this.stopGuard?.();
    this.session.isLeft = true;
  }

  private async askBeforeLeaving(leave: () => void): Promise<void> {
    const answer = await choose('您正在离开页面,是否需要保存作业结果？', ['取消', '确认']);
    // Elsewhere 取消 means to stay. Here it gives up what was scanned, so that is asked for once more.
    if (!answer || (answer === '取消' && this.hasGoods && !(await this.givesUp()))) return;
    this.isLeaving = true;
    if (answer === '确认') {
      await this.session.allRead();
      return leave();
    }
    const { document } = this.session.work;
    this.session.clear();
    // After giving up the scans, the user goes on by hand if they may.
    const { route } = this.props.job;
    if (user.getPointRelPath(route).authorityId) await this.showList(document);
    else leave();
  }

  /** Leads to where the document is worked on by hand. */
  private async showList(document = this.session.work.document): Promise<void> {
    const { route, tab } = this.props.job;
    const lead = (tabIndex?: string): void => this.detailGoback(route, { tabIndex });
    if (typeof tab !== 'function') return lead(tab);
    await waitFor('数据加载中...', async () => {
      // oxlint-disable-next-line local/unknown-is-not-none -- the user finds the document from the first tab, too.
      const found = document && (await tab(document, this).catch(() => undefined));
      return () => lead(found);
    });
  }

  private draw(): void {
    const { lines } = this.session.work;
    const { drawn } = this;
    this.drawn = lines;
    // If a line was removed, the lines below it have moved up, and nothing new was read.
    if (lines.length >= drawn.length)
      this.unseen = lines.findLast(({ barcodeNum }, index) => barcodeNum.length > (drawn[index]?.barcodeNum.length ?? 0));
    this.gestureEnabled(true);
    this.forceUpdate(this.showRead);
  }

  /** Scrolls to the line that was read last. */
  private showRead = (): void => {
    const index = this.unseen ? this.session.work.lines.indexOf(this.unseen) : -1;
    this.unseen = undefined;
    if (index >= 0) this.list?.scrollToIndex({ index, viewPosition: 1, animated: false });
  };

  /** A line far below isn't drawn yet: scrolls to the end first, and then to that line. */
  private approach = ({ index }: { index: number }): void => {
    this.unseen = this.session.work.lines[index];
    // Not the list's own `scrollToEnd`: in browsers that forgets the document above the lines.
    (this.list?.getNativeScrollRef() as ScrollView | undefined)?.scrollToEnd({ animated: false });
  };

  /** The swipe back must be disabled: it would leave without asking. */
  override gestureEnabled(enabled: boolean): void {
    super.gestureEnabled(enabled && !this.session.hasBegun);
  }

  scan = (): void => void scannerLayer.showScanner(({ barcodeNum }) => void this.session.read(barcodeNum));

  // The document

  private get fields(): FormField[] {
    const { party, isPartyBelow, isPartyOpen, document, count } = this.props.job;
    const rows: FormField[] = [];
    if (document) {
      const { title, searchName, load, isLocked } = document;
      const field = select(title ?? '当前单据', 'document', searchName, load(this));
      const disabled = isLocked?.(this.session.work);
      const placeholder = `请选择${title ?? '单据'}`;
      rows.push({ ...field, disabled, attr: { ...field.attr, placeholder: disabled ? ' ' : placeholder } });
    }
    const shown = (title: string, name: string): FormField => ({ type: 'input', title, name, disabled: true, attr: { placeholder: ' ' } });
    if (party && !isPartyOpen) rows.splice(isPartyBelow ? rows.length : 0, 0, shown(party, 'party'));
    if (count) rows.push(shown(count.title, 'count'));
    return rows;
  }

  private get party(): string {
    const { document, party = '' } = this.session.work;
    return document?.party || party;
  }

  private get values(): FormValues {
    const { document, lines } = this.session.work;
    return {
      party: { value: this.party },
      document: document && { label: document.label, value: document.sn },
      count: { value: this.props.job.count?.of(lines) },
    };
  }

  private changeDocument = async ({ item }: FormChange): Promise<void> => {
    await this.session.choose(item['document'] ?? {});
    // A refused choice does not stay in its row.
    this.inputs?.replace(this.values);
  };

  // Buttons

  private givesUp = async (): Promise<boolean> => (await choose('取消此单操作,是否确定取消', ['取消', '确认'])) === '确认';

  private cancel = async (): Promise<void> => {
    if (!this.session.hasBegun) this.props.navigation.goBack();
    else if (await this.givesUp()) this.session.clear();
  };

  private get leaveButtons(): ButtonProps[] {
    const { route, leadsToClosing } = this.props.job;
    return [
      { title: '取消', type: 'white', onPress: () => void this.cancel() },
      ...(leadsToClosing?.(this.session.work)
        ? [{ title: '去结案', type: 'white' as const, onPress: () => leadTo(route, () => void this.showList()) }]
        : []),
    ];
  }

  private get buttons(): ButtonProps[] {
    // It needs no permission: the server decides who may submit, and says so.
    return [{ title: '提交', disabled: !this.hasGoods, onPress: () => void this.session.submit() }];
  }

  private get hasGoods(): boolean {
    return this.session.work.lines.some(isRead);
  }

  // Drawing

  /** Whose goods these are. It gives way to the goods: terminals have small screens. */
  private renderDocument(): React.ReactElement {
    const { session } = this;
    const { party, isPartyOpen } = this.props.job;
    return (
      <>
        {party && isPartyOpen && <PartyRow title={party} party={this.party} onEnter={session.enterParty} onRead={this.readCode} />}
        <StorageScannerInput
          ref={(inputs) => void (this.inputs = inputs)}
          list={this.fields}
          itemValue={this.values}
          onChange={(change) => void this.changeDocument(change)}
        />
      </>
    );
  }

  private changeLine: ItemProps['onChange'] = (line, changed) => this.session.changeLine(line, changed);

  private readCode = (code: string): void => void this.session.read(code);

  private renderLine = ({ item }: { item: ScannedLine }): React.ReactElement => (
    <ScannedItem line={item} job={this.props.job} onChange={this.changeLine} onRead={this.readCode} />
  );

  /** A row that opens a step, with the choice that was made there. */
  private renderStep = ({ title, chosen, open }: ScanJob['steps'][number]): React.ReactNode => {
    const { hasGoods, session } = this;
    const text = chosen?.(session.work);
    return (
      <Touch
        key={title}
        accessibilityRole="button"
        accessibilityLabel={`${title} ${text ?? ''}`.trim()}
        accessibilityState={{ disabled: !hasGoods }}
        disabled={!hasGoods}
        onPress={() => void open(session)}
        style={styles.step}
      >
        <Text numberOfLines={2} style={[styles.stepText, !hasGoods && styles.disabled, Boolean(text) && styles.chosen]}>
          {text || title}
        </Text>
        <Icon name="back" style={styles.forward} />
      </Touch>
    );
  };

  override renderContent(): React.ReactNode {
    const { session, modes } = this;
    const { lines } = session.work;
    const { isActive = true, job } = this.props;
    const { steps } = job;
    return (
      <View style={styles.page}>
        <CodeField isActive={isActive} placeholder={session.isBack ? '反冲：请扫描要移除的条码' : undefined} onRead={this.readCode} />
        <ReadAgain isActive={isActive} readAt={() => session.readAt} onOutdated={session.readAgain} />
        <StorageScannerHeader
          title="本次作业"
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
          onScrollToIndexFailed={this.approach}
          onContentSizeChange={this.showRead}
          ListHeaderComponent={this.renderDocument()}
          ListEmptyComponent={<KtListEmptyView desc={session.isBack ? '没有可反冲的商品' : '请扫描商品条码'} />}
          keyboardShouldPersistTaps="handled"
          style={styles.lines}
        />
        {lines.length > 0 && <SumLine text={job.sum?.(lines) ?? `共：${totalOf(lines)}`} />}
        {steps.length > 0 && <View style={styles.steps}>{steps.map(this.renderStep)}</View>}
        <StorageKtDetailButton leftList={this.leaveButtons} rightList={this.buttons} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.surface },
  mode: { marginTop: 8, borderTopWidth: 8, borderTopColor: role.page },
  lines: { flex: 1 },
  steps: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: role.line },
  step: { flex: 1, flexDirection: 'row', gap: 4, paddingHorizontal: 12 },
  stepText: { flex: 1, fontSize: 14, lineHeight: 20, color: role.action },
  chosen: { color: role.ink },
  disabled: { color: role.quiet },
  forward: { fontSize: 16, color: role.edge, transform: [{ rotate: '180deg' }] },
});
