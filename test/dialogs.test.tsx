import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { DeviceEventEmitter, Text } from 'react-native';
import { Button } from '@/components/base/Button';
import { LineInput } from '@/components/base/LineInput';
import { Lines, type Place } from '@/components/base/Lines';
import { AddressEditPage } from '@/components/business/AddressEditPage';
import { KtLogistics } from '@/components/business/KtLogistics';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import { PaymentTermsForm } from '@/components/business/PaymentTermsForm';
import { QuantityLines } from '@/components/business/QuantityLines';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtProductList } from '@/components/card/KtProductList';
import { KtStepper } from '@/components/card/KtStepper';
import { textChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { KtSearchDialog } from '@/components/form/KtSearchDialog';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesForm } from '@/components/form/LinesForm';
import { DetailView } from '@/components/page/DetailView';
import { mapWebService } from '@/core/services/mapWebService';
import { type StoredFile, uploadService } from '@/core/services/uploadService';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { unit } from '@/core/unit';
import { sendOnce } from '@/documents/sendOnce';
import { type LocalFile, pickFile } from '@/platform/pickFile';
import { pickPicture } from '@/platform/pickPicture';
import { quantityFault } from '@/vocabulary/quantities';

jest.mock('@/platform/Map', () => jest.requireActual('@/platform/Map.web'));
jest.mock('@/platform/pickFile');
jest.mock('@/platform/pickPicture');

const press = (text: string): void => fireEvent.press(screen.getAllByText(text).at(-1)!);
const draw = (element: React.ReactElement): void =>
  void render(
    <>
      {element}
      <OverlayHost />
    </>,
  );
const toast = jest.spyOn(unit.Toast, 'show').mockImplementation();
beforeEach(() => toast.mockClear());

test('of hundreds of lines all come, and a changed one is drawn alone', async () => {
  const lines = Array.from({ length: 300 }, (_, index) => ({ text: `${index}` }));
  const drawn = jest.fn(({ text }: { text: string }) => <Text>{text}</Text>);
  render(<Lines lines={lines} draw={drawn} />);
  await screen.findByText('299');
  expect(drawn).toHaveBeenCalledTimes(300);
  screen.rerender(<Lines lines={lines.with(7, { text: '新' })} draw={drawn} />);
  expect(screen.getByText('新')).toBeTruthy();
  expect(drawn).toHaveBeenCalledTimes(301);
});

test('a line that is removed leaves the others as they are, and these know where they stand', () => {
  const pressed = jest.fn();
  const drawn = jest.fn((line: { text: string }, place: Place) => <Text onPress={() => pressed(place.index)}>{line.text}</Text>);
  const lines = ['a', 'b', 'c', 'd'].map((text) => ({ text }));
  render(<Lines lines={lines} draw={drawn} />);
  // The lines were read again: they are new records with the same texts.
  const left = unit.withKnown(lines, [{ text: 'a' }, { text: 'c' }, { text: 'd' }]);
  screen.rerender(<Lines lines={left} draw={drawn} />);
  expect(drawn).toHaveBeenCalledTimes(4);
  fireEvent.press(screen.getByText('c'));
  expect(pressed).toHaveBeenLastCalledWith(1);
  screen.rerender(<Lines lines={[...left, { text: 'e' }]} draw={drawn} />);
  expect(drawn).toHaveBeenCalledTimes(5);
});

test('a product of a long list is removed where it stands, after others have gone before it', async () => {
  const list = Array.from({ length: 60 }, (_, index) => ({ className: `砖${index}` }));
  const onChange = jest.fn((changed: object[]) => screen.rerender(<KtProductList list={changed} showDelete onChange={onChange} />));
  render(<KtProductList list={list} showDelete onChange={onChange} />);
  await screen.findByText('砖59');
  for (const place of [0, 49]) fireEvent.press(screen.getAllByLabelText('删除商品')[place]!);
  expect(onChange).toHaveBeenLastCalledWith(list.filter((_line, index) => index !== 0 && index !== 50));
});

test('a dialog lacks a period whose calendar was left without a day', () => {
  const onSubmit = jest.fn();
  const list: FormField[] = [{ type: 'daterange', title: '有效期', name: 'date', required: true }];
  draw(<KtDialog list={list} onSubmit={onSubmit} close={() => {}} />);
  press('有效期');
  press('确定');
  press('确定');
  expect(toast).toHaveBeenLastCalledWith('“有效期”不能为空！');
  expect(onSubmit).not.toHaveBeenCalled();
});

describe('a key in one of many lines', () => {
  const lines = [0, 1, 2];
  let drawn = 0;

  test('draws its field alone, and counts for the press that follows though the field was not left', async () => {
    const onSubmit = jest.fn();
    function Lines(): React.ReactNode {
      const [texts, setTexts] = React.useState(['', '', '']);
      drawn++;
      return (
        <>
          {texts.map((value, place) => (
            <LineInput
              key={place}
              accessibilityLabel={`行${place}`}
              value={value}
              onEnter={(text) => setTexts((before) => before.with(place, text))}
            />
          ))}
          <Button title="提交" onPress={() => onSubmit(texts)} />
        </>
      );
    }
    draw(<Lines />);
    drawn = 0;
    fireEvent.changeText(screen.getByLabelText('行0'), '1');
    fireEvent.changeText(screen.getByLabelText('行0'), '12');
    expect(drawn).toBe(0);
    fireEvent.changeText(screen.getByLabelText('行2'), '7');
    press('提交');
    await waitFor(() => expect(onSubmit).toHaveBeenCalledWith(['12', '', '7']));
  });

  test('draws no other row of a form, until its screen changes one', () => {
    const suffix = (): string => `第${++drawn}次`;
    const list: FormField[] = lines.map((place) => ({ type: 'input', title: `行${place}`, name: `line${place}`, attr: { suffix } }));
    const form = React.createRef<KtDialogPageList>();
    draw(<KtDialogPageList ref={form} list={list} />);
    drawn = 0;
    fireEvent.changeText(screen.getByLabelText('行1'), '5');
    expect(drawn).toBe(1);
    expect(form.current?.values['line1']?.value).toBe('5');
    list[0]!.title = '改名';
    act(() => form.current?.set({}));
    expect(screen.getByLabelText('改名')).toBeTruthy();
  });
});

describe('a quantity that is no number', () => {
  type Change = (quantity: number) => void;
  const faultOf = (line: { quantity: number | string }) => quantityFault(String(line.quantity));
  const inLines = (quantity: number, change: Change) => (
    <QuantityLines lines={[{ quantity }]} show={() => ({})} faultOf={faultOf} onChange={([line]) => change(line!.quantity)} />
  );
  /** A stepper whose screen takes over each key at once. */
  const inStepper = (quantity: number, change: Change) => (
    <KtStepper value={quantity} onChange={change} onTextChange={(text) => change(Number(text) || 0)} />
  );

  test.each([
    ['in a table of lines', inLines, false, '大于零11位以下的数字(四位小数)'],
    ['in a field that was left', inLines, true, '大于零11位以下的数字(四位小数)'],
    ['between + and -', inStepper, false, '数量只能输入数字'],
  ])('is refused with the press that follows, and the one from before stands there: %s', async (_name, field, isLeft, fault) => {
    const onSubmit = jest.fn();
    function Screen(): React.ReactNode {
      const [quantity, change] = React.useState(48);
      return (
        <>
          {field(quantity, change)}
          <Button title="提交" onPress={() => onSubmit(quantity)} />
        </>
      );
    }
    draw(<Screen />);
    const input = screen.getByLabelText('数量');
    for (const text of ['1', '1,', '1,000']) fireEvent.changeText(input, text);
    if (isLeft) fireEvent(input, 'blur');
    // A user in a hurry presses twice.
    press('提交');
    press('提交');
    expect(toast.mock.calls).toEqual([[fault]]);
    expect(input).toHaveProp('value', '48');
    await new Promise((done) => setTimeout(done, 400));
    expect(onSubmit).not.toHaveBeenCalled();
    press('提交');
    await waitFor(() => expect(onSubmit.mock.calls).toEqual([[48]]));
  });

  test('stands in the details of a record until it is corrected, and nothing is done with them before', async () => {
    const onSubmit = jest.fn();
    function Details(): React.ReactNode {
      const [quantity, change] = React.useState(48);
      return (
        <DetailView onBack={() => {}} buttons={[{ title: '提交', onPress: () => onSubmit(quantity) }]}>
          {inStepper(quantity, change)}
        </DetailView>
      );
    }
    draw(<Details />);
    const input = screen.getByLabelText('数量');
    fireEvent.changeText(input, '1.2.3');
    for (let presses = 1; presses <= 2; presses++) {
      press('提交');
      await waitFor(() => expect(toast).toHaveBeenCalledTimes(presses + 1));
    }
    expect(input).toHaveProp('value', '1.2.3');
    fireEvent.changeText(input, '12');
    press('提交');
    await waitFor(() => expect(onSubmit.mock.calls).toEqual([[12]]));
  });
});

test('payment by instalments offers three at once', () => {
  draw(<KtPaymentTerms item={{ discountPrice: 1000 }} onSubmit={() => {}} close={() => {}} />);
  press('有款发货');
  press('分期付款');
  expect(screen.getByLabelText('付款次数 3')).toBeTruthy();
  expect(screen.getAllByLabelText('金额')).toHaveLength(3);
});

test('a plan of payments comes back with its condition, and with their number', () => {
  const values = { payCount: 2, date1: '2027-01-01', price1: 300, date2: '2027-02-01', price2: 700 };
  draw(<KtPaymentTerms item={{ discountPrice: 1000 }} payConditon="PERIODPAYMONEY" values={values} onSubmit={() => {}} close={() => {}} />);
  const amounts = () => screen.queryAllByLabelText('金额').map(({ props }) => props.value);
  fireEvent.changeText(screen.getAllByLabelText('金额')[0]!, '400');
  expect(amounts()).toEqual(['400', '600.00']);
  const choose = (row: string, choice: string): void => {
    fireEvent.press(screen.getByLabelText(row));
    press(choice);
  };
  choose('付款条件 分期付款', '货到付款');
  expect(amounts()).toEqual([]);
  choose('付款条件 货到付款', '分期付款');
  expect(amounts()).toEqual(['400', '600.00']);
  choose('付款次数 2', '3');
  expect(amounts()).toEqual(['', '', '']);
  choose('付款次数 3', '2');
  expect(amounts()).toEqual(['400', '600.00']);
  expect(screen.getByLabelText('首次付款时间 2027-01-01')).toBeTruthy();
});

test('an amount that was typed last counts for the last instalment, though its field was not left', async () => {
  const onSubmit = jest.fn();
  const values = { payCount: 2, date1: '2027-01-01', price1: 300, date2: '2027-02-01', price2: 700 };
  draw(<KtPaymentTerms item={{ discountPrice: 1000 }} payConditon="PERIODPAYMONEY" values={values} onSubmit={onSubmit} close={() => {}} />);
  fireEvent.changeText(screen.getAllByLabelText('金额')[0]!, '500');
  press('确定');
  await waitFor(() => expect(onSubmit).toHaveBeenCalled());
  expect(onSubmit.mock.lastCall![0].instalments).toMatchObject([{ payMoney: 500 }, { payMoney: 500 }]);
});

test('the last instalment is what the others leave, also of another total', () => {
  const terms = React.createRef<PaymentTermsForm>();
  const form = (discountPrice: number) => <PaymentTermsForm ref={terms} item={{ discountPrice }} maxPayCount={5} firstPayCount={5} />;
  draw(form(1000));
  press('有款发货');
  press('分期付款');
  const amounts = () => screen.getAllByLabelText('金额');
  expect(amounts()).toHaveLength(5);
  [100, 200, 300, 100].forEach((amount, index) => fireEvent.changeText(amounts()[index]!, String(amount)));
  act(() => void terms.current?.requiredForm());
  expect(amounts()[4]!.props.value).toBe('300.00');
  const changeTotal = (total: number): void =>
    screen.rerender(
      <>
        {form(total)}
        <OverlayHost />
      </>,
    );
  changeTotal(500);
  expect(amounts()[4]!.props.value).toBe('-200.00');
  press('分期付款');
  press('货到付款');
  changeTotal(800);
  press('货到付款');
  press('分期付款');
  expect(amounts()[4]!.props.value).toBe('100.00');
  expect(terms.current!.read).toThrow('请先设置首次付款时间');
  fireEvent.changeText(amounts()[0]!, '1e3');
  act(() => void terms.current?.requiredForm());
  expect(terms.current!.read).toThrow('非法金额,可保留两位小数');
});

test.each<[string, FormField['type'], object, unknown, string]>([
  ['a choice', 'picker', { items: [{ label: '启用', value: 'ENABLE' }] }, 'ENABLE', '全部'],
  ['a date', 'date', {}, '2026-12-05', '清除所选日期'],
  ['a month', 'month', {}, '2026-12', '清除所选月份'],
  ['a city', 'city', {}, [{ label: '江苏省', value: '320000' }], '全部'],
])('a condition of a search can be taken back: %s', async (_name, type, attr, value, button) => {
  const search = React.createRef<KtSearchDialog>();
  const ok = jest.fn();
  draw(<KtSearchDialog ref={search} list={[{ type, title: '条件', name: 'condition', attr }]} ok={ok} />);
  act(() => search.current?.set({ condition: value as Choice }));
  act(() => search.current?.show());
  expect(screen.queryByLabelText('条件 请选择')).toBeNull();
  fireEvent.press(screen.getByLabelText(/^条件/));
  fireEvent.press(await screen.findByText(button));
  expect(screen.getByLabelText('条件 请选择')).toBeTruthy();
  press('确定');
  expect(ok).toHaveBeenCalledWith({ condition: {} });
});

test('a search that is given up leaves the conditions by which the list is filtered', () => {
  const search = React.createRef<KtSearchDialog>();
  const ok = jest.fn();
  draw(<KtSearchDialog ref={search} list={[{ type: 'input', title: '名称', name: 'name' }]} ok={ok} />);
  for (const [text, button] of [
    ['甲', '确定'],
    ['乙', '取消'],
  ]) {
    act(() => search.current?.show());
    fireEvent.changeText(screen.getByLabelText('名称'), text);
    press(button!);
  }
  act(() => search.current?.show());
  expect(screen.getByLabelText('名称')).toHaveProp('value', '甲');
  expect(ok).toHaveBeenCalledTimes(1);
});

test('of starting values only texts are shown: the others are codes', () => {
  const rows: FormField[] = [
    { type: 'picker', title: '状态', name: 'state', value: 'ENABLE' },
    { type: 'text', title: '单号', name: 'number', value: 'DD2026' },
    { type: 'input', title: '备注', name: 'remark', value: '易碎' },
  ];
  draw(<KtDialogPageList list={rows} />);
  expect(screen.getByLabelText('状态 请选择')).toBeTruthy();
  expect(screen.getByText('DD2026')).toBeTruthy();
  expect(screen.getByLabelText('备注').props.value).toBe('易碎');
});

test('a row that waits for a choice elsewhere is locked, and says what is missing', () => {
  const rows = (waitsFor: string | false): FormField[] => [
    {
      type: 'picker',
      title: '仓库',
      name: 'warehouse',
      waitsFor,
      attr: { placeholder: '请选择仓库', items: [{ label: '成品仓', value: 1 }] },
    },
  ];
  draw(<KtDialogPageList list={rows('客户名称')} />);
  expect(screen.getByText('请先选择客户名称')).toBeTruthy();
  expect(screen.getByRole('button', { disabled: true })).toBeTruthy();
  screen.rerender(
    <>
      <KtDialogPageList list={rows(false)} />
      <OverlayHost />
    </>,
  );
  press('请选择仓库');
  expect(screen.getByText('成品仓')).toBeTruthy();
});

test.each<[string, Partial<FormField>, string]>([
  ['that of numbers by its rule alone', { number: { fault: '非法金额' } }, 'decimal-pad'],
  ['another one where it says so', { number: { decimals: 0, fault: '非法数量' }, attr: { keyboardType: 'number-pad' } }, 'number-pad'],
])('a row opens the right keyboard: %s', (_which, settings, keyboard) => {
  draw(<KtDialog list={[{ type: 'input', title: '预算', name: 'budget', ...settings }]} close={() => {}} />);
  expect(screen.getByLabelText('预算')).toHaveProp('keyboardType', keyboard);
});

test('a name is one line of text, however it was pasted', () => {
  const changed = jest.fn();
  draw(<KtDialogPageList list={[{ type: 'input', title: '客户名称', name: 'name', onChange: changed }]} />);
  const field = screen.getByLabelText('客户名称');
  fireEvent.changeText(field, '宁波万和五金\n  第二分厂');
  fireEvent(field, 'blur');
  expect(changed).toHaveBeenLastCalledWith(expect.objectContaining({ value: '宁波万和五金 第二分厂' }));
});

test('a date opens on itself, whatever its row shows of it', () => {
  const form = React.createRef<KtDialogPageList>();
  draw(<KtDialogPageList ref={form} list={[{ type: 'date', title: '日期', name: 'date', attr: { format: 'MM月DD日' } }]} />);
  act(() => form.current?.replace({ date: '2028-12-23' }));
  press('12月23日');
  press('确定');
  const { timestamp = 0 } = (form.current?.values['date'] ?? {}) as Chosen<{ timestamp: number }>;
  expect(new Date(timestamp * 1000).getFullYear()).toBe(2028);
});

test('a region that is known by its code gets its name', async () => {
  const form = React.createRef<KtDialogPageList>();
  draw(<KtDialogPageList ref={form} list={[{ type: 'city', title: '地区', name: 'city' }]} itemValue={{ city: '320583' }} />);
  expect(await screen.findByText('江苏省 / 苏州市 / 昆山市')).toBeTruthy();
});

test('a path whose tree could not be had gets its name with the next change of the form', async () => {
  const data = jest
    .fn()
    .mockRejectedValueOnce('网络异常')
    .mockResolvedValue([{ label: '原料仓', value: 7 }]);
  const form = React.createRef<KtDialogPageList>();
  const list: FormField[] = [
    { type: 'cascader', title: '仓库', name: 'place', attr: { data } },
    { type: 'input', title: '数量', name: 'count' },
  ];
  draw(<KtDialogPageList ref={form} list={list} itemValue={{ place: [7] }} />);
  await act(async () => {});
  expect(screen.queryByText('原料仓')).toBeNull();
  act(() => form.current?.set({ count: '2' }));
  await screen.findByText('原料仓');
});

test('a shipment keeps a kind of logistics that is not offered', () => {
  draw(<KtLogistics values={{ logistics: 'EXPRESS_DELIVERY' }} />);
  expect(screen.getByText('快递')).toBeTruthy();
});

test('freight is agreed on for so many pieces, and costs money', () => {
  const onSubmit = jest.fn();
  const form = React.createRef<KtLogistics>();
  draw(<KtLogistics ref={form} values={{ logistics: 'KOLTAPAXEL', shipUnit: '件' }} />);
  const submit = (count: string, price: string): void => {
    fireEvent.changeText(screen.getByLabelText('发货量'), count);
    fireEvent.changeText(screen.getByLabelText('运费'), price);
    act(() => form.current!.onSubmit(onSubmit));
  };
  submit('2.5', '0');
  submit('2', '-5');
  expect(toast.mock.calls).toEqual([['发货量请输入正整数'], ['运费请输入数字，最多两位小数']]);
  expect(onSubmit).not.toHaveBeenCalled();
  submit('2', '0');
  expect(onSubmit).toHaveBeenCalled();
});

test('what was agreed on with a carrier comes back with it', async () => {
  draw(<KtLogistics logisticsNum={4} values={{ logistics: 'KOLTAPAXEL', shipUnit: '件' }} />);
  fireEvent.changeText(screen.getByLabelText('发货量'), '3');
  fireEvent.press(screen.getByLabelText('物流类别 柯塔帕克'));
  fireEvent.press(await screen.findByText('社会车辆'));
  expect(screen.queryByLabelText('发货量')).toBeNull();
  fireEvent.press(screen.getByLabelText('物流类别 社会车辆'));
  press('柯塔帕克');
  expect(screen.getByLabelText('发货量')).toHaveProp('value', '3');
  expect(screen.getByLabelText('发货量单位 件')).toBeTruthy();
});

/** A form in which a price follows from the product, and a discount is proposed for it. */
function drawPriced(rules: Pick<FormField<Priced>, 'follow' | 'propose' | 'isAwaited'>) {
  const form = React.createRef<KtDialogPageList<Priced>>();
  const rows: FormField<Priced>[] = [
    {
      type: 'picker',
      title: '商品',
      name: 'product',
      attr: { items: ['瓷砖', '涂料'].map(textChoice) },
      empties: ['price', 'discount'],
      ...rules,
    },
    {
      type: 'picker',
      title: '仓库',
      name: 'place',
      attr: { items: ['一号仓'].map(textChoice) },
      within: { row: 'product', as: 'product' },
    },
    { type: 'input', title: '单价', name: 'price' },
    { type: 'input', title: '折扣', name: 'discount' },
  ];
  draw(<KtDialogPageList<Priced> ref={form} list={rows} />);
  return {
    choose: (row: string, choice: string): void => {
      press(row);
      press(choice);
    },
    type: (row: string, text: string): void => {
      fireEvent.changeText(screen.getByLabelText(row), text);
      fireEvent(screen.getByLabelText(row), 'blur');
    },
    /** Product, place, price and discount, after all requests are answered. */
    held: async (): Promise<string[]> => {
      await act(async () => {});
      const { product, place, price, discount } = form.current!.values;
      return [product, place, price, discount].map(textOf);
    },
  };
}
type Priced = { product?: Choice; place?: Choice; price?: Choice; discount?: Choice };

test('a choice that is merely made again changes nothing, and another one empties what was meant for it', async () => {
  const follow = jest.fn(({ product }: Priced) => ({ price: product ? '12.8' : undefined }));
  const { choose, type, held } = drawPriced({ follow });
  choose('商品', '瓷砖');
  choose('仓库', '一号仓');
  type('单价', '88.8');
  type('折扣', '9');
  choose('商品', '瓷砖');
  expect(await held()).toEqual(['瓷砖', '一号仓', '88.8', '9']);
  expect(follow).toHaveBeenCalledTimes(1);
  choose('商品', '涂料');
  expect(await held()).toEqual(['涂料', '', '12.8', '']);
});

test('an answer that comes late leaves what was entered since, and counts for the last choice alone', async () => {
  const answers: Record<string, (found: object) => void> = {};
  const propose = ({ product }: Priced) => new Promise<object>((answer) => void (answers[textOf(product)] = answer));
  const { choose, type, held } = drawPriced({ propose });
  choose('商品', '瓷砖');
  choose('商品', '涂料');
  type('单价', '88.8');
  answers['涂料']!({ price: '12.8', discount: '9' });
  expect(await held()).toEqual(['涂料', '', '88.8', '9']);
  answers['瓷砖']!({ price: '5', discount: '5' });
  expect(await held()).toEqual(['涂料', '', '88.8', '9']);
});

test.each([false, true])('the user waits for what is proposed only where nobody would miss it: %s', async (isAwaited) => {
  let answer = (_found: object): void => {};
  const { choose, held } = drawPriced({ propose: () => new Promise((found) => void (answer = found)), isAwaited });
  const waits = (): boolean => screen.queryByText('正在加载中...') !== null;
  choose('商品', '瓷砖');
  expect(await held()).toEqual(['瓷砖', '', '', '']);
  expect(waits()).toBe(isAwaited);
  answer({ discount: '9' });
  expect(await held()).toEqual(['瓷砖', '', '', '9']);
  expect(waits()).toBe(false);
});

test.each([
  ['has to be known takes the choice back', 'follow', ['', '', '', ''], '5'],
  ['was only to be proposed leaves its row to be typed', 'propose', ['瓷砖', '', '', ''], '9'],
] as const)('a failure to find what %s, and the same choice is asked about again', async (_what, rule, left, discount) => {
  const look = jest.fn().mockRejectedValueOnce('网络不给力').mockResolvedValue({ price: '12.8', discount: '5' });
  const { choose, type, held } = drawPriced({ [rule]: (values: Priced) => (values.product ? look() : undefined) });
  choose('商品', '瓷砖');
  expect(await held()).toEqual(left);
  expect(toast).toHaveBeenCalledWith('网络不给力');
  type('折扣', '9');
  choose('商品', '瓷砖');
  expect(await held()).toEqual(['瓷砖', '', '12.8', discount]);
});

test('what stands above the lines, chosen again, leaves the line that was begun', () => {
  const customers = ['甲公司', '乙公司', '丙公司'].map((label) => ({ label, value: label }));
  draw(
    <LinesDialog<{ customer?: Choice; note?: Choice }, object, { count?: Choice }>
      title="新增"
      hasLines={({ customer }) => customer?.value !== '丙公司'}
      head={() => [
        { type: 'picker', title: '客户', name: 'customer', attr: { items: customers }, empties: ['note'] },
        { type: 'input', title: '备注', name: 'note' },
      ]}
      decisive={['customer']}
      fields={() => [{ type: 'input', title: '数量', name: 'count' }]}
      add={(lines) => lines}
      given={{ head: { customer: '甲公司', note: '易碎' } }}
      onSubmit={() => {}}
      close={() => {}}
    />,
  );
  fireEvent.changeText(screen.getByLabelText('数量'), '12');
  fireEvent(screen.getByLabelText('数量'), 'blur');
  const standing = (customer: string): string[] => {
    press('客户');
    press(customer);
    return ['备注', '数量'].map((row) => screen.getByLabelText(row).props.value);
  };
  expect(standing('甲公司')).toEqual(['易碎', '12']);
  expect(standing('乙公司')).toEqual(['', '']);
  // That one was a mistake.
  expect(standing('甲公司')).toEqual(['易碎', '12']);
  // So is this one, which needs no lines.
  press('客户');
  press('丙公司');
  expect(screen.queryByLabelText('数量')).toBeNull();
  expect(standing('甲公司')).toEqual(['易碎', '12']);
});

test('what stands above the lines of a record is handed over as it was entered, with rows that depend on others', () => {
  const onSubmit = jest.fn();
  const daily = { label: '每天', value: 'DAY' };
  draw(
    <LinesDialog<{ period?: Choice; start?: Choice }, string, object>
      title="修改"
      head={({ head }) => [
        { type: 'picker', title: '会议日期', name: 'period', attr: { items: [daily] } },
        ...(head.period?.value ? [{ type: 'time', title: '开始时间', name: 'start' } as const] : []),
      ]}
      fields={() => []}
      add={(lines) => lines}
      given={{ head: { period: 'DAY', start: '09:30' }, lines: ['王芳'] }}
      onSubmit={({ head }) => onSubmit(head)}
      close={() => {}}
    />,
  );
  press('确定');
  expect(onSubmit).toHaveBeenCalledWith({ period: daily, start: expect.objectContaining({ value: '09:30' }) });
});

test('of several who are chosen at once, one who is there already does not keep the others away', async () => {
  const onSubmit = jest.fn();
  const list = ['周建国', '吴晓梅'].map((label) => ({ label, value: label }));
  const add = (lines: string[], { staff }: { staff?: Choice }): string[] => {
    const names: string[] = staff?.value.map(({ value }: Choice) => value);
    const known = names.filter((name) => lines.includes(name));
    if (known.length) throw `${known.join(',')}已添加`;
    return [...lines, ...names];
  };
  draw(
    <LinesDialog<object, string, { staff?: Choice }>
      title="新增"
      head={() => []}
      fields={() => [{ type: 'select', title: '员工姓名', name: 'staff', attr: { list, multiple: true } }]}
      add={add}
      given={{ head: {}, lines: ['周建国'] }}
      onSubmit={({ lines }) => onSubmit(lines)}
      close={() => {}}
    />,
  );
  press('员工姓名');
  await screen.findByText('吴晓梅');
  for (const text of ['周建国', '吴晓梅', '确定(2)', '确定']) press(text);
  expect(toast).toHaveBeenCalledWith('周建国已添加');
  expect(onSubmit).not.toHaveBeenCalled();
  press('确定');
  expect(onSubmit).toHaveBeenCalledWith(['周建国', '吴晓梅']);
});

test('a choice that was to replace a listed one does not give way to it', async () => {
  const onSubmit = jest.fn();
  type Reviewer = Record<'department' | 'leader', Choice | undefined>;
  const row = (title: string, name: keyof Reviewer, ...labels: string[]): FormField<Reviewer> => {
    const items = labels.map((label) => ({ label, value: label }));
    return { type: 'picker', title, name, attr: { items } };
  };
  const add = (lines: string[][], { department, leader }: Partial<Reviewer>): string[][] => {
    if (lines.some(([listed]) => listed === textOf(department))) throw '只能添加一位领导';
    return [...lines, [textOf(department), textOf(leader)]];
  };
  draw(
    <LinesDialog<object, string[], Reviewer>
      title="修改"
      head={() => []}
      fields={() => [row('部门', 'department', '质检部'), row('负责人', 'leader', '苏敏', '魏子涵')]}
      add={add}
      given={{ head: {}, lines: [['质检部', '魏子涵']] }}
      renderLines={() => null}
      onSubmit={({ lines }) => onSubmit(lines)}
      close={() => {}}
    />,
  );
  const submit = (leader: string): void => ['部门', '质检部', '负责人', leader, '确定'].forEach(press);
  submit('苏敏');
  expect(toast).toHaveBeenCalledWith('只能添加一位领导');
  press('确定');
  expect(onSubmit).not.toHaveBeenCalled();
  press('不添加');
  expect(onSubmit).toHaveBeenCalledTimes(1);
  // What is listed already keeps nobody waiting.
  submit('魏子涵');
  press('确定');
  expect(onSubmit).toHaveBeenCalledTimes(2);
});

const stored: StoredFile = { filename: '收据.jpg', size: 9, url: 'a.jpg' };

test.each([
  ['a picture', {}, ['从相册选择'], pickPicture, stored.url],
  ['a photographed receipt', { fileType: 'all' }, ['从相册选择'], pickPicture, stored],
  ['a file', { fileType: 'all' }, ['选择文件'], pickFile, stored],
  ['a video', { fileType: 'all', onlyFiles: true }, [], pickFile, stored],
])('a form is neither submitted nor left unasked while %s is being chosen or on its way', async (_what, attr, way, pick, entry) => {
  let choose = (_file?: LocalFile): void => {};
  jest.mocked(pick).mockImplementation(() => new Promise((resolve) => void (choose = resolve)));
  let store = (_file: StoredFile): void => {};
  jest.spyOn(uploadService, 'uploadFile').mockReturnValue(new Promise((resolve) => void (store = resolve)));
  const onSubmit = jest.fn();
  const close = jest.fn();
  draw(<KtDialog list={[{ type: 'upload', title: '附件', name: 'file', attr }]} onSubmit={onSubmit} close={close} />);
  const begin = (): void => {
    fireEvent.press(screen.getByLabelText(/^附件/));
    way.forEach(press);
    screen.getByText('上传中');
  };
  const expectHeld = async (): Promise<void> => {
    toast.mockClear();
    press('确定');
    expect(toast).toHaveBeenCalledWith('文件正在上传，请稍候');
    // Buttons beside the form send nothing either.
    const request = jest.fn(async () => {});
    await expect(sendOnce({}, request)).rejects.toBe('文件正在上传，请稍候');
    expect(request).not.toHaveBeenCalled();
    press('返回');
    await screen.findByText(/确认放弃吗/);
    press('取消');
    expect(close).not.toHaveBeenCalled();
  };
  begin();
  await expectHeld();
  // The user leaves without one, and thinks better of it.
  await act(async () => choose());
  press('确定');
  expect(onSubmit).toHaveBeenLastCalledWith({});
  begin();
  await act(async () => choose({ path: 'file:///收据.jpg', name: '收据.jpg', size: 9, content: {} as File }));
  await expectHeld();
  await act(async () => store(stored));
  press('确定');
  expect(onSubmit).toHaveBeenLastCalledWith({ file: [entry] });
});

test('a file that the network has kept back is sent again without being chosen again', async () => {
  const photo = {
    path: 'file:///现场.jpg',
    name: '现场.jpg',
    size: 9,
    content: { uri: 'file:///现场.jpg', name: '现场.jpg', type: 'image/jpeg' },
  };
  jest.mocked(pickFile).mockReset().mockResolvedValueOnce(photo);
  const upload = jest.spyOn(uploadService, 'uploadFile').mockReset();
  upload.mockRejectedValueOnce('网络异常，文件没有上传').mockResolvedValueOnce({ filename: photo.name, size: 9, url: 'a.jpg' });
  const onSubmit = jest.fn();
  draw(
    <KtDialog list={[{ type: 'upload', title: '附件', name: 'file', attr: { fileType: 'all' } }]} onSubmit={onSubmit} close={() => {}} />,
  );
  fireEvent.press(screen.getByLabelText(/^附件/));
  press('选择文件');
  await screen.findByText('网络异常，文件没有上传，要重新上传吗？');
  press('重新上传');
  await screen.findByLabelText('查看现场.jpg');
  press('确定');
  expect(onSubmit).toHaveBeenCalledWith({ file: [expect.objectContaining({ url: 'a.jpg' })] });
});

test('who was chosen and not added stays while something above the lines is wrong', async () => {
  const onSubmit = jest.fn();
  draw(
    <LinesDialog<{ days?: Choice }, string, { staff?: Choice }>
      title="修改"
      head={() => [{ type: 'input', title: '天数', name: 'days', number: 'byScreen' }]}
      checkHead={({ days }) => {
        if (textOf(days) !== '2') throw '天数不对';
      }}
      fields={() => [{ type: 'select', title: '员工姓名', name: 'staff', attr: { list: [textChoice('吴晓梅')] } }]}
      add={(lines, { staff }) => [...lines, staff?.value]}
      given={{ head: {}, lines: ['周建国'] }}
      onSubmit={({ lines }) => onSubmit(lines)}
      close={() => {}}
    />,
  );
  press('员工姓名');
  await screen.findByText('吴晓梅');
  for (const text of ['吴晓梅', '添加', '确定']) press(text);
  expect(toast.mock.calls).toEqual([['天数不对'], ['天数不对']]);
  fireEvent.changeText(screen.getByLabelText('天数'), '2');
  press('确定');
  await waitFor(() => expect(onSubmit).toHaveBeenCalledWith(['周建国', '吴晓梅']));
});

describe('an address', () => {
  const address = {
    contactName: '李建国',
    phone: '13800001111',
    province: '江苏省',
    provinceCode: '320000',
    address: '前进东路168号',
    latitude: 31.38,
    longitude: 120.98,
  };
  afterEach(() => jest.restoreAllMocks());

  test.each([
    ['that stays keeps its place', '前进东路168号', [31.38, 120.98]],
    ['that is found gets another one', '前进东路1号', [31.4, 121]],
    ['that is not found has none', '不存在的路', [undefined, undefined]],
  ])('%s, even if it was typed last, and is saved once', async (_name, street, place) => {
    jest
      .spyOn(mapWebService, 'placeText')
      .mockImplementation(async (keywords) => (keywords.includes('前进') ? [{ name: '', location: '121,31.4' }] : []));
    let saved = (): void => undefined;
    const onSubmit = jest.fn((_address: object) => new Promise<void>((resolve) => void (saved = resolve)));
    draw(<AddressEditPage address={address} onSubmit={onSubmit} onClose={() => undefined} />);
    fireEvent.changeText(screen.getByLabelText('详细地址'), street);
    press('保存');
    press('保存');
    await waitFor(() => expect(onSubmit).toHaveBeenCalledTimes(1));
    const { latitude, longitude } = onSubmit.mock.calls[0]![0] as typeof address;
    expect([latitude, longitude]).toEqual(place);
    // After a refusal the user tries again.
    await act(async () => saved());
    press('保存');
    await waitFor(() => expect(onSubmit).toHaveBeenCalledTimes(2));
    await act(async () => saved());
  });
});

test('whoever of the staff is chosen for an address brings along where they are, and nothing of the last one stays', async () => {
  jest.spyOn(mapWebService, 'placeText').mockResolvedValue([]);
  const place = {
    provinceName: '上海市',
    provinceCode: '310000',
    cityName: '上海市',
    cityCode: '310100',
    areaName: '嘉定区',
    areaCode: '310114',
  };
  const people = [
    { label: '周建国', value: '616', phone: '13800000616', address: '前进东路168号', ...place },
    { label: '林建军', value: '617', phone: '13800000617' },
  ];
  const onSubmit = jest.fn(async () => undefined);
  draw(<AddressEditPage type="ship" contacts={async () => people} onSubmit={onSubmit} onClose={() => undefined} />);
  const choose = async (name: string, phone: string): Promise<void> => {
    fireEvent.press(screen.getByLabelText(/^收货人/));
    fireEvent.press((await screen.findAllByText(name)).at(-1)!);
    await waitFor(() => expect(screen.getByLabelText('手机号码')).toHaveDisplayValue(phone));
  };
  await choose('周建国', '13800000616');
  await choose('林建军', '13800000617');
  expect(screen.getByLabelText('详细地址')).toHaveDisplayValue('');
  await choose('周建国', '13800000616');
  press('保存');
  await waitFor(() => expect(onSubmit).toHaveBeenCalled());
  const person = { contactName: '周建国', staffId: '616', phone: '13800000616' };
  expect(onSubmit).toHaveBeenCalledWith(expect.objectContaining({ ...person, address: '前进东路168号', areaCode: '310114' }));
  jest.restoreAllMocks();
});

test('what is changed above the lines of a record counts, and so does what is emptied below them', async () => {
  const onSubmit = jest.fn();
  const row = (title: string, name: 'price' | 'note'): FormField<{ price?: Choice; note?: Choice }> => ({ type: 'input', title, name });
  draw(
    <LinesDialog<{ price?: Choice; note?: Choice }, string, object>
      title="修改"
      head={() => [row('价格', 'price')]}
      foot={[row('备注', 'note')]}
      fields={() => []}
      add={(lines) => lines}
      given={{ head: { price: '5', note: '急' }, lines: ['砖'] }}
      onSubmit={onSubmit}
      close={() => {}}
    />,
  );
  fireEvent.changeText(screen.getByLabelText('价格'), '7');
  fireEvent.changeText(screen.getByLabelText('备注'), '');
  press('确定');
  await waitFor(() => expect(onSubmit).toHaveBeenCalled());
  const [{ head }] = onSubmit.mock.lastCall!;
  expect([head.price.value, head.note?.value ?? '']).toEqual(['7', '']);
});

test.each([
  ['nothing was entered', () => {}, true],
  ['a price was typed', () => fireEvent.changeText(screen.getByLabelText('价格'), '7'), false],
  ['a line was begun', () => fireEvent.changeText(screen.getByLabelText('数量'), '2'), false],
  ['a line was removed', () => fireEvent.press(screen.getByLabelText(/删除/)), false],
  ['two choices were made', () => ['类别', '甲', '颜色', '红'].forEach(press), true],
  ['a third one was made, in either form', () => ['类别', '甲', '颜色', '红', '尺寸', '大'].forEach(press), false],
])('a dialog of lines is left at once only when nothing is lost: %s', async (_case, enter, isAtOnce) => {
  const close = jest.fn();
  const picker = (title: string, name: string, label: string): FormField<any> => ({
    type: 'picker',
    title,
    name,
    attr: { items: [{ label, value: label }] },
  });
  draw(
    <LinesDialog<{ price?: Choice; kind?: Choice }, string, { count?: Choice; colour?: Choice; size?: Choice }>
      title="修改"
      head={() => [{ type: 'input', title: '价格', name: 'price' }, picker('类别', 'kind', '甲')]}
      fields={() => [{ type: 'input', title: '数量', name: 'count' }, picker('颜色', 'colour', '红'), picker('尺寸', 'size', '大')]}
      add={(lines) => lines}
      given={{ head: { price: '5' }, lines: ['砖'] }}
      onSubmit={() => {}}
      close={close}
    />,
  );
  enter();
  press('返回');
  if (!isAtOnce) {
    await screen.findByText(/确认放弃吗/);
    expect(close).not.toHaveBeenCalled();
    press('确认');
  }
  expect(close).toHaveBeenCalledTimes(1);
});

test('whichever dialog holds a form of lines, what was added is not lost without a question, and what was given may be left', async () => {
  const close = jest.fn();
  draw(
    <KtDialog holds={false} title="派工" close={close}>
      <LinesForm<string, { name?: Choice }>
        fields={[{ type: 'input', title: '姓名', name: 'name' }]}
        selected={['吴晓梅']}
        add={({ name }, lines, take) => take([...lines, textOf(name)])}
      />
    </KtDialog>,
  );
  press('返回');
  expect(close).toHaveBeenCalledTimes(1);
  fireEvent.changeText(screen.getByLabelText('姓名'), '周建国');
  press('添加');
  press('返回');
  await screen.findByText(/确认放弃吗/);
  press('取消');
  expect(close).toHaveBeenCalledTimes(1);
});

test.each([
  ['its arrow', () => fireEvent.press(screen.getByLabelText('返回'))],
  ['取消', () => press('取消')],
  ["the phone's key", () => act(() => DeviceEventEmitter.emit('hardwareBackPress'))],
])('%s leaves a dialog at once as long as nothing is lost, and asks when a figure was typed last', async (_way, goBack) => {
  const close = jest.fn();
  function Goods(): React.ReactNode {
    const [lines, change] = React.useState([{ quantity: 48 }]);
    return (
      <KtDialog holds={false} close={close} BottomComponent={<KtDetailButton list={[{ title: '取消', goesBack: true }]} />}>
        <QuantityLines lines={lines} show={() => ({})} faultOf={() => undefined} onChange={change} />
      </KtDialog>
    );
  }
  draw(<Goods />);
  goBack();
  expect(close).toHaveBeenCalledTimes(1);
  fireEvent.changeText(screen.getByLabelText('数量'), '50');
  goBack();
  await screen.findByText(/确认放弃吗/);
  expect(close).toHaveBeenCalledTimes(1);
  press('确认');
  expect(close).toHaveBeenCalledTimes(2);
});

test('what a form fills in by itself is drawn like what was entered', async () => {
  const row = (title: string, name: 'phone' | 'street'): FormField<{ phone?: Choice; street?: Choice }> => ({ type: 'input', title, name });
  draw(
    <KtDialog<{ phone?: Choice; street?: Choice }>
      title="新增"
      list={() => [{ ...row('电话', 'phone'), follow: () => ({ street: '中山路5号' }) }, row('地址', 'street')]}
      below={({ street }) => <Text>{`地图：${textOf(street)}`}</Text>}
      onSubmit={() => {}}
      close={() => {}}
    />,
  );
  fireEvent.changeText(screen.getByLabelText('电话'), '13800000000');
  fireEvent(screen.getByLabelText('电话'), 'blur');
  await screen.findByText('地图：中山路5号');
});
