import { common } from '@/api/common';
import { call } from '@/api/endpoint';
import type { AreaPoint, KeyFigures } from '@/api/records/crm/statistics';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import type { Amount } from '@/core/unit/money';
import { chart, type Read } from './chart';
import { givenCells } from './figures';

interface Measure {
  label: string;
  value: 'sales' | 'number';
  axis: string;
  of: (point: AreaPoint) => Amount;
  cells: Record<keyof KeyFigures, string>;
}

const cellsOf = (what: string): Measure['cells'] => ({
  sumValue: `总${what}`,
  maxValue: `最高${what}`,
  minValue: `最低${what}`,
  averageValue: `平均${what}`,
});

const measures: [Measure, Measure] = [
  { label: '销售额', value: 'sales', axis: '金额（万元）', of: ({ money }) => money, cells: cellsOf('销量') },
  { label: '客户数量', value: 'number', axis: '数量（个）', of: ({ customerNumber }) => customerNumber, cells: cellsOf('客户数量') },
];

interface Asked {
  measure: Measure;
  /** The chosen province. Undefined for the whole country. */
  area?: Choice;
}

let known = new Map<string, string>();

/** The names of provinces and cities by their codes. Read only once, as there are thousands. */
async function regionNames(read: Read): Promise<Map<string, string>> {
  if (known.size) return known;
  const [regions, provinces] = await Promise.all([read(call(common.getAllLocationList, {})), read(call(common.getProvinceList, {}))]);
  const names = new Map([
    ...(regions ?? []).map(({ adCode, name }) => [String(adCode), name] as const),
    ...(provinces ?? []).map(({ provinceCode, provinceName }) => [`${provinceCode}000`, provinceName ?? ''] as const),
  ]);
  if (regions?.length && provinces?.length) known = names;
  return names;
}

/** How sales or customers are spread over the provinces, or over the cities of one. */
export const areaChart = chart<Asked, { area?: Choice; type?: Choice }>({
  title: '地区分布',
  first: () => ({ measure: measures[0] }),
  search: () => [
    {
      type: 'select',
      title: '地区',
      name: 'area',
      required: true,
      attr: { showSearchBar: false, list: choices(common.getProvinceList, 'provinceName', 'provinceCode') },
    },
    {
      type: 'picker',
      title: '类型',
      name: 'type',
      required: true,
      attr: { items: measures.map(({ label, value }) => ({ label, value })), showAll: false },
    },
  ],
  searched: ({ area, type }, { measure }) => ({
    measure: measures.find(({ value }) => value === type?.value) ?? measure,
    area: area?.value ? area : undefined,
  }),
  strip: ({ area, measure }) => [
    ['地区', area?.label || '全部'],
    ['类别', measure.label],
  ],
  read: async ({ area, measure }, read) => {
    const names = await regionNames(read);
    const asked = { provinceCode: area ? `${area.value}000` : '100000', type: measure.value };
    const answer = (await read(call(vodidiOrder.getSaleOrderByArea, asked))) ?? {};
    return {
      bars: (answer.objectList ?? []).map((point) => ({
        // Customers without a known region still count.
        name: names.get(String(point.city || point.province || '')) ?? '未知地区',
        value: measure.of(point) || '',
      })),
      axes: { yName: measure.axis, isAslant: true, isCount: measure.value === 'number' },
      cells: givenCells(measure.cells, answer),
    };
  },
});
