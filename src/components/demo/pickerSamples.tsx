import React from 'react';
import { unit } from '@/core/unit';
import type { Choice } from '../picker/choice';
import { Layer } from '@/core/overlay/Layer';
import { CalendarPicker } from '../picker/CalendarPicker';
import type { CalendarType } from '../picker/calendarDays';
import { Cascader } from '../picker/Cascader';
import { CityList } from '../picker/CityList';
import type { DateMode } from '../picker/dateColumns';
import { DateTimePicker } from '../picker/DateTimePicker';
import { MonthPickerSheet } from '../picker/MonthPickerSheet';
import { RegionList } from '../picker/RegionList';
import { Select, type SelectProps } from '../picker/Select';
import { Sheet } from '../picker/Sheet';
import { showPicker } from '../picker/showPicker';
import { scannerLayer } from '../scanner/scannerLayer';
import { departments, productPage } from './samples';

type Report = (chosen: unknown) => void;
type Open = (report: Report) => void;

const labels = (chosen: Choice | Choice[]): string =>
  [chosen]
    .flat()
    .map(({ label }) => label)
    .join(' / ');

const show = (draw: (close: () => void) => React.ReactElement): void => {
  const layer = Layer.show(() => draw(() => layer.close()));
};

const openDate =
  (mode: DateMode, format: string, minDate?: Date): Open =>
  (report) =>
    show((close) => (
      <DateTimePicker mode={mode} minDate={minDate} onConfirm={(date) => report(unit.formatDate(date, format))} onClose={close} />
    ));

const openCalendar =
  (type: CalendarType): Open =>
  (report) =>
    show((close) => (
      <CalendarPicker
        type={type}
        onPress={(days) => {
          close();
          report(days.join(' ~ '));
        }}
        onClose={close}
      />
    ));

const openSelect =
  (settings: Partial<SelectProps>): Open =>
  (report) =>
    show((close) => (
      <Select
        title="商品"
        list={productPage}
        searchName="productName"
        {...settings}
        onPress={(chosen) => report(labels(chosen))}
        onOK={close}
        onClose={close}
      />
    ));

const states = ['合格', '次品', '废品'].map((label) => ({ label, value: label, disabled: label === '废品' }));

/** Each picker with sample data. */
export const pickerSamples: [name: string, open: Open][] = [
  ['选项', (report) => showPicker({ items: states, value: '合格', onSubmit: ({ label }) => report(label) })],
  ['日期', openDate('date', 'YYYY-MM-DD')],
  ['时刻', openDate('time', 'HH:mm')],
  ['日期时间', openDate('datetime', 'YYYY-MM-DD HH:mm', new Date())],
  ['月份', (report) => show((close) => <MonthPickerSheet onPress={report} onClose={close} />)],
  ['起止日期', openCalendar('range')],
  ['单日', openCalendar('single')],
  ['多日', openCalendar('multiple')],
  [
    '部门',
    (report) =>
      show((close) => (
        <Cascader data={departments} value="0201" changeOnSelect showAll onPress={(path) => report(labels(path))} onClose={close} />
      )),
  ],
  ['省市区', (report) => show((close) => <CityList onChange={(path) => report(labels(path))} onClose={close} />)],
  [
    '省内城市',
    (report) =>
      show((close) => (
        <Sheet tall title="浙江省" onClose={close}>
          <RegionList
            item={{ adCode: '330000', name: '浙江省', level: 'PROVINCE', parentCode: '100000' }}
            level="CITY"
            onPress={({ name }) => {
              close();
              report(name);
            }}
          />
        </Sheet>
      )),
  ],
  ['商品', openSelect({ showAll: true, showAdd: true })],
  ['多选商品', openSelect({ multiple: true })],
  ['固定选项', openSelect({ list: states, showSearchBar: false })],
  ['扫码', (report) => void scannerLayer.showScanner(({ type, barcodeNum }) => report(`${type} ${barcodeNum}`))],
];
