import { type Call, call, type Change, prepared } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { crmMarket } from '@/api/crmMarket';
import type { GeographicMarket } from '@/api/records/crm/markets';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { addressParts } from '@/core/regions';
import { marketOf, type MarketValues, marketValues, nowhere, placeOf } from './markets';

const fields = (): FormField<MarketValues>[] => [
  { type: 'input', title: '市场名称', name: 'marketName', required: true, attr: { placeholder: '请输入市场名称', maxLen: 50 } },
  choiceField(
    '行业细分',
    'industryName',
    'industryName',
    choices(crmCustomerVisit.getIndustryForPage, 'industryName', 'industrySubdivisionId'),
    { multiple: true },
  ),
  { type: 'city', title: '所在地区', name: 'region', required: true, attr: { placeholder: '请选择所在地区' } },
  { type: 'input', title: '详细地址', name: 'address', attr: { placeholder: '请输入详细地址', maxLen: 100 } },
];

/** Finds the market on the map, then saves it. If the map fails, it is saved without a position, and one text tells both. */
const saving = (save: Change<GeographicMarket>, values: MarketValues, before?: GeographicMarket): Call =>
  prepared(async () => {
    const entry = { ...marketOf(values), ...(before && { id: before.id }) };
    // oxlint-disable-next-line local/unknown-is-not-none -- the user is told once the market is saved.
    const place = await placeOf(entry, before).catch(() => undefined);
    const { method, body } = call(save, { ...entry, ...(place ?? nowhere) });
    const tellPlace = (): void => unit.Toast.show(place ? '操作成功' : '操作成功\n获取定位信息失败');
    return { method: async (asked) => method(asked).then(tellPlace), body };
  });

const add = adding({
  needed: 'never',
  isSilent: true,
  ask: () => form('新增', fields()),
  send: (values: MarketValues) => saving(crmMarket.addGeographicMarket, values),
});

const edit = editing({
  needed: 'never',
  isSilent: true,
  ask: (market: GeographicMarket) => form('修改', fields(), marketValues(market)),
  send: (market, values: MarketValues) => saving(crmMarket.updateGeographicMarket, values, market),
});

const switching = (point: '停用' | '启用', status: 'open' | 'invalid') =>
  operation({
    needed: 'never',
    point,
    ask: `您确认${point}吗？`,
    isFor: (market: GeographicMarket) => (market.status === 'open') !== (status === 'open'),
    send: ({ id }) => call(crmMarket.changeGeographicMarket, { id: id ?? '', status }),
  });

const search: FormField[] = [
  { type: 'input', title: '市场名称', name: 'marketName' },
  {
    type: 'picker',
    title: '状态',
    name: 'status',
    attr: {
      items: [
        { label: '已启用', value: 'open' },
        { label: '已停用', value: 'invalid' },
      ],
    },
  },
];

/** The areas in which the company sells. Only active markets are searched for leads. */
export const geographicMarkets: Kind<GeographicMarket> = {
  title: '地域市场',
  add,
  tabs: [
    tab<GeographicMarket>({
      title: '地域市场',
      detail: noDetail,
      search: () => search,
      list: call(crmMarket.getGeographicMarketForPage, {}),
      total: (count) => `共有${count}条信息`,
      owner: ({ marketName, logoUrl, updateDate, createDate }) => ({
        company: { name: marketName || '--', avatar: logoUrl, date: unit.formatDate(updateDate || createDate, 'YYYY.MM.DD HH:mm') },
      }),
      facts: ({ geographicIndustryRelationDTOS, province, city, district }) => [
        ['行业细分', (geographicIndustryRelationDTOS ?? []).flatMap(({ industryName }) => industryName || []).join(',')],
        ['地址', addressParts(province, city, district).join(' ')],
      ],
      operations: [edit, switching('停用', 'invalid'), switching('启用', 'open')],
    }),
  ],
};
