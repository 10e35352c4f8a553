/*
 * Fills the units of the kit with sample data on one scrolling page. The buttons at the top run
 * the entries of `actions`: many open a layer over the page through `show`, others call a toast, a
 * viewer or a waiting sign directly. Submitting a dialog opened through `show` ends in closing its
 * layer, and the entered values are dropped. Component state holds just the editable product lines
 * and the sign for waiting within the page. The film and that sign stand outside the scroll view,
 * driven by a ref and by state.
 */
import React from 'react';
import { Image, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { unit } from '@/core/unit';
import { Button } from '../base/Button';
import { Header } from '../base/Header';
import { Input } from '../base/Input';
import { TextTips } from '../base/TextTips';
import { KtAddressList } from '../business/KtAddressList';
import { KtLogisticsDialog } from '../business/KtLogisticsDialog';
import { KtPaymentTerms } from '../business/KtPaymentTerms';
import { KtStaffList } from '../business/KtStaffList';
import { LinkedApprovalDialog } from '../business/LinkedApprovalDialog';
import { KtApprovalLine } from '../card/KtApprovalLine';
import { KtButtonGroup } from '../card/KtButtonGroup';
import { KtDetailHeader } from '../card/KtDetailHeader';
import { KtPostTable } from '../card/KtPostTable';
import { KtProductList } from '../card/KtProductList';
import { KtProgress } from '../card/KtProgress';
import { KtRate } from '../card/KtRate';
import { KtTable, type TableColumn } from '../card/KtTable';
import { KtTextList } from '../card/KtTextList';
import { UserInfoCard } from '../card/UserInfoCard';
import { Carousel } from '../extras/Carousel';
import { Html } from '../extras/Html';
import { JsonTableRenderer } from '../extras/JsonTableRenderer';
import { Timer } from '../extras/Timer';
import { KtDialog } from '../form/KtDialog';
import { alert } from '../overlay/alert';
import { ktOperateBtn } from '../overlay/ktOperateBtn';
import { Layer } from '@/core/overlay/Layer';
import { loadingLayer } from '../overlay/loadingLayer';
import { LoadingToastView } from '../overlay/LoadingToastView';
import { ToastLoading } from '../overlay/ToastLoading';
import { pictures } from '../pictures';
import { role } from '../theme';
import { ChartView } from '../viewer/ChartView';
import { fileViewer } from '../viewer/fileViewer';
import { ImageZoomViewer } from '../viewer/ImageZoomViewer';
import { OfficeFilePage } from '../viewer/OfficeFilePage';
import { VideoViewer } from '../viewer/VideoViewer';
import { KitDemoListPage } from './KitDemoListPage';
import { PickersDemo } from './PickersDemo';
import { addresses, allFields, answerWithTable, colleagues, products, salesChart, vehicles } from './samples';

interface Props {
  onClose: () => void;
}

/**
 * The title has the role of a header, so that screen readers can jump from section to section.
 */
const Section = ({ title, children }: React.PropsWithChildren<{ title: string }>): React.ReactNode => (
  <View style={styles.section}>
    <Text accessibilityRole="header" style={styles.heading}>
      {title}
    </Text>
    {children}
  </View>
);

/**
 * Opens a layer and gives its content a function that closes it. `layer` is read when `close` is
 * called, not while drawing, so it has its value by then. The content must therefore not call
 * `close` during its first drawing.
 */
const show = (draw: (close: () => void) => React.ReactElement): void => {
  const layer = Layer.show(() => draw(() => layer.close()));
};

/**
 * Rows for the user card, with the label and value that it hands on to its list.
 */
const colleagueFacts = [
  { label: '工号', value: 'KT0312' },
  { label: '班次', value: '早班 08:00-16:00' },
];

/**
 * The first step is done and has a time; the second is still waiting and has none.
 */
const steps = [
  { staffName: '赵经理', auditTime: '2026-12-20 10:12', auditState: 'Already_Ratify' },
  { staffName: '钱总监', auditState: 'Wait_Audit' },
];

/** No syllable of pinyin begins with I, U or V. Below each letter stands the first character that does begin with it. */
const letters = 'ABCDEFGHJKLMNOPQRSTWXYZ';
/**
 * Each character belongs to the letter at the same place in `letters`, 23 in both. Adding or
 * removing one without the other would shift the initials behind it.
 */
const firsts = '阿八嚓哒妸发旮哈讥咔垃妈拏噢妑七呥扨它穵夕丫帀';

/** The initials of a name in pinyin: "CXM" for "陈晓明". */
function pinyinInitials(name: string): string {
  // Chinese collation orders characters by pinyin, so a character belongs to the last entry of
  // `firsts` that does not sort after it. "陈" sorts between "嚓" and "哒", which gives place 2 and
  // the letter C; "晓" falls between "夕" and "丫", place 20, X; "明" follows "妈", place 11, M.
  // `compare` can be taken out of the collator because it is bound to it.
  const { compare } = new Intl.Collator('zh-CN');
  // `Array.from` goes by whole characters, so a rare one made of two code units counts once. A
  // character that sorts before "阿", such as a digit, finds place −1; no letter stands there, and
  // `join` writes nothing for it.
  return Array.from(name, (character) => letters[Array.from(firsts).findLastIndex((first) => compare(first, character) <= 0)]).join('');
}

/** Every unit of the kit with sample data, to be looked at and pressed. */
export class KitDemoPage extends React.Component<Props, { lines: typeof products; isWaiting: boolean }> {
  /**
   * The product card starts with the first two samples, and its changes replace `lines`.
   * `isWaiting` shows the waiting sign within the page.
   */
  override state = { lines: products.slice(0, 2), isWaiting: false };
  /**
   * Set by the ref of the viewer at the end of the page, and null before mounting and after
   * unmounting.
   */
  private film: VideoViewer | null = null;
  /**
   * Taken once, so that redrawing does not move the end of the timer, which is 3,600,000 ms, or
   * one hour, later.
   */
  private opened = Date.now();

  /**
   * The warning reads "CXM" where the engine's collation follows pinyin; other letters show that
   * it does not.
   */
  override componentDidMount(): void {
    unit.warn(pinyinInitials('陈晓明'));
  }

  /**
   * Titles with what their buttons do. A title is also the key of its button, so it has to be
   * unique. The functions look up `this.film` and the methods when pressed, not when the list is
   * made; the film has no viewer yet at that time.
   */
  private actions: [title: string, run: () => void][] = [
    ['全部表单', () => this.showForm()],
    ['列表与搜索', () => this.showList()],
    ['物流信息', () => this.showLogistics()],
    ['付款条件', () => this.showTerms()],
    ['地址列表', () => this.showAddresses()],
    ['提示', () => unit.Toast.show('操作成功')],
    ['确认', () => ktOperateBtn.confirm('您确认要开始吗?', [{ text: '取消' }, { text: '确认' }])],
    ['审批', () => ktOperateBtn.approval()],
    ['关联审批', () => show((close) => <LinkedApprovalDialog onSubmit={close} close={close} />)],
    ['单按钮', () => alert('登录提示', '您的账号已在其他设备登录', [{ text: '好' }])],
    [
      '等待',
      () =>
        this.wait(
          () => ToastLoading.show('正在加载中...'),
          () => ToastLoading.hide(),
        ),
    ],
    [
      '加载层',
      () =>
        this.wait(
          () => loadingLayer.show(),
          () => loadingLayer.close(),
        ),
    ],
    [
      '页内等待',
      () =>
        this.wait(
          () => this.setState({ isWaiting: true }),
          () => this.setState({ isWaiting: false }),
        ),
    ],
    ['图片', () => ImageZoomViewer.show([{ url: unit.getUploadUrl('sample.png') }, { url: unit.getUploadUrl('sample-2.png') }])],
    ['PDF', () => void fileViewer.show({ url: unit.getUploadUrl('sample.pdf') })],
    ['文档预览', () => show((close) => <OfficeFilePage title="文档预览" url={unit.getUploadUrl('sample.xlsx')} onClose={close} />)],
    ['视频', () => void fileViewer.show({ url: unit.getUploadUrl('sample.mp4') })],
    ['全屏视频', () => this.film?.show()],
  ];

  /**
   * Calls `show` at once and `hide` after 1.2 seconds. The three waiting signs share it, so each
   * pair has to act on the same sign.
   */
  private wait(show: () => void, hide: () => void): void {
    show();
    setTimeout(hide, 1200);
  }

  /**
   * The list page fills the layer, and its back button closes it.
   */
  private showList(): void {
    show((close) => <KitDemoListPage onClose={close} />);
  }

  /**
   * The form gets `allFields`. What is entered is not read: submitting shows a toast and then
   * closes the layer.
   */
  private showForm(): void {
    const submit = (close: () => void): void => {
      unit.Toast.show('操作成功');
      close();
    };
    show((close) => <KtDialog title="新增" list={allFields} onSubmit={() => submit(close)} close={close} />);
  }

  /**
   * Opens the dialog with values already filled in. The vehicle is the first of those that
   * `loadVehicles` returns, so it is among the choices.
   */
  private showLogistics(): void {
    const values = {
      logistics: 'KOLTAPAXEL',
      shipType: 'Carpool',
      shipCount: 2,
      shipUnit: '立方米',
      shipPrice: 50.1,
      vehicle: vehicles[0],
    };
    // Gives the samples as a promise, without a request and whatever it is asked for.
    const loadVehicles = async () => vehicles;
    show((close) => <KtLogisticsDialog logisticsNum={5} values={values} listMethod={loadVehicles} onSubmit={close} close={close} />);
  }

  /**
   * `onSubmit` and `close` are the same function, so submitting and cancelling have the same
   * result here.
   */
  private showTerms(): void {
    show((close) => <KtPaymentTerms item={{ discountPrice: 1000 }} maxPayCount={5} onSubmit={close} close={close} />);
  }

  /**
   * Pressing an address closes the layer just as going back does.
   */
  private showAddresses(): void {
    const list = async () => ({ itemList: addresses, total: 2 });
    // Reports success without storing anything. Adding, editing and deleting share it, so the next
    // loading returns the same addresses as before.
    const save = async (_values: object, done: () => void) => done();
    const methods = { listMethod: list, addMethod: save, editMethod: save, deleteMethod: save };
    show((close) => <KtAddressList {...methods} onPress={close} onClose={close} />);
  }

  /**
   * Of these cards, the product list alone feeds its changes back into the page's state. The
   * others get fixed samples, and their handlers do nothing or are left out.
   */
  private renderCards(): React.ReactNode {
    // A column either names the `key` of the value to show or draws the cell itself with `render`,
    // as the price does to be written as currency.
    const columns: TableColumn<(typeof products)[0]>[] = [
      { name: '商品', key: 'productName' },
      { name: '数量', key: 'quantity', width: 80 },
      { name: '单价', render: ({ row }) => unit.currency(row.price), width: 90 },
    ];
    // The input has neither a value nor a handler from this page, so a typed quantity lives in the
    // input alone and is not written to the products.
    const entryColumns: TableColumn<(typeof products)[0]>[] = [
      { name: '商品', key: 'productName' },
      { name: '到货数量', render: () => <Input placeholder="请输入" keyboardType="numeric" style={styles.input} />, width: 140 },
    ];
    return (
      <>
        <KtDetailHeader
          staff={{
            user: { staffName: '陈晓明', departmentName: '仓储部', positionName: '仓管员', tel: '13800001111', date: '2026-12-22' },
          }}
          textList={[{ label: '业务单号', value: 'RK20261222001', type: 'orderName' }]}
        />
        <KtProductList
          list={this.state.lines}
          title={{ left: '商品', right: '共2款' }}
          showInput
          showDelete
          showCheck
          onChange={(lines) => this.setState({ lines: lines as typeof products })}
          showTotal
          total={1234.5}
          totalQuantity={210}
        />
        <KtTextList
          title="业务信息"
          list={[
            { label: '仓库', value: '昆山成品仓' },
            { label: '备注', value: '易碎，请轻拿轻放', edit: true, onPress: () => {} },
          ]}
        />
        <KtTable columns={columns} data={products.slice(0, 3)} showBorder />
        <KtPostTable columns={entryColumns} data={products.slice(0, 2)} style={styles.gap} />
        <KtStaffList list={colleagues} style={styles.gap} />
        <View style={[styles.padded, styles.gap]}>
          <UserInfoCard data={{ name: '陈晓明', list: colleagueFacts }} />
          <Html html={answerWithTable} renderers={{ 'kt-table': JsonTableRenderer }} />
        </View>
        <KtApprovalLine list={steps} row={{ createDate: '2026-12-20 09:00' }} style={styles.gap} />
        <KtButtonGroup list={[{ title: '审批' }, { title: '修改', type: 'white' }, { title: '取消', type: 'white', disabled: true }]} />
      </>
    );
  }

  /**
   * The two overlays come after the scroll view, so they are drawn above it and do not scroll
   * away.
   */
  override render(): React.ReactNode {
    const banners = [pictures.bannerWarehouse, pictures.bannerProduction, pictures.bannerTeam];
    return (
      <View style={styles.page}>
        <Header title="组件演示" onBack={this.props.onClose} />
        <ScrollView keyboardShouldPersistTaps="handled">
          <Banners sources={banners} />
          <Section title="操作与弹层">
            <View style={styles.buttons}>
              {this.actions.map(([title, run]) => (
                <Button key={title} title={title} font={14} onPress={run} style={styles.button} />
              ))}
            </View>
            <TextTips
              value="点击查看十行提示"
              tipsColor="#fff"
              TipsComponent={() => Array.from({ length: 10 }, (_, index) => <Text key={index}>第{index + 1}行提示文字</Text>)}
            />
          </Section>
          <Section title="选择器">
            <PickersDemo />
          </Section>
          <Section title="卡片与表格">{this.renderCards()}</Section>
          <Section title="进度与图表">
            <View style={styles.padded}>
              <KtProgress percent={62} top={['0件', '500件', '1000件']} />
              <KtRate star={3} onChange={() => {}} />
              <Timer endTime={this.opened + 3_600_000} />
            </View>
            <ChartView option={salesChart} />
          </Section>
        </ScrollView>
        <VideoViewer ref={(viewer) => void (this.film = viewer)} item={{ url: unit.getUploadUrl('sample.mp4') }} />
        <LoadingToastView visible={this.state.isWaiting} />
      </View>
    );
  }
}

/**
 * A component of its own because `useWindowDimensions` is a hook, which the class cannot call.
 */
function Banners({ sources }: { sources: number[] }): React.ReactNode {
  // The width follows the window, so the pages are measured anew when the device is turned.
  const { width } = useWindowDimensions();
  // Picture and carousel get the same width and height, so that one picture fills one page. The
  // index serves as the key because the order of the sources is fixed.
  const pages = sources.map((source, index) => <Image key={index} source={source} style={{ width, height: 200 }} resizeMode="cover" />);
  return <Carousel width={width} height={200} pages={pages} onPage={() => {}} />;
}

/**
 * `padded` brings the surface colour that the user card inside it lacks, as that card is
 * transparent.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  section: { marginBottom: 18 },
  heading: { padding: 16, fontSize: 18, fontWeight: '700', color: role.ink },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 16, paddingBottom: 12 },
  button: { paddingHorizontal: 14 },
  gap: { marginTop: 10 },
  input: { height: 44, width: 120, paddingHorizontal: 8, borderRadius: 6, borderWidth: 1, borderColor: role.edge, textAlign: 'center' },
  padded: { padding: 16, gap: 16, backgroundColor: role.surface },
});
