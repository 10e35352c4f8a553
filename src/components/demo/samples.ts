import type { PageQuery } from '@/api/endpoint';
import { unit } from '@/core/unit';
import type { FormField } from '../form/formField';
import type { Choice } from '../picker/choice';
import { scannerLayer } from '../scanner/scannerLayer';

/** Sample data of the kit's demo pages. */

export const departments: Choice[] = [
  {
    label: '生产部',
    value: '01',
    children: [
      { label: '一车间', value: '0101' },
      { label: '二车间', value: '0102' },
    ],
  },
  {
    label: '仓储部',
    value: '02',
    children: [
      { label: '原料仓', value: '0201' },
      { label: '成品仓', value: '0202' },
    ],
  },
  { label: '质检部', value: '03' },
];

const goods = ['不锈钢螺栓', '镀锌钢管', '防火涂料', '铝合金型材', '工业密封胶', '304不锈钢板', '冷轧卷板', '焊接法兰'];

export const products = Array.from({ length: 60 }, (_, index) => ({
  id: index + 1,
  productName: goods[index % goods.length],
  brandName: '恒固',
  stardName: `M${8 + (index % 5) * 2}`,
  packageValueList: ['100个/盒', '20盒/箱'],
  price: 12.5 + index,
  disPrice: 11.8 + index,
  quantity: 100 + index * 10,
  taxRate: '13',
  policy: index % 3 ? ['数量'] : ['搭售', '买赠'],
  unitPriceDecimal: 2,
}));

export const addresses = [
  {
    id: 1,
    contactName: '李建国',
    phone: '13800001111',
    province: '江苏省',
    city: '苏州市',
    area: '昆山市',
    address: '前进东路168号3号仓',
    latitude: 31.38,
    longitude: 120.98,
  },
  {
    id: 2,
    contactName: '王秀英',
    phone: '13900002222',
    province: '浙江省',
    city: '宁波市',
    area: '鄞州区',
    address: '通途路2599号',
    disabled: true,
  },
];

export const vehicles = [
  { id: '1', vehicleId: '1', driverId: '11', driverName: '张师傅', plateNumber: '苏E·12345', phone: '13700003333' },
  { id: '2', vehicleId: '2', driverId: '12', driverName: '刘师傅', plateNumber: '苏E·67890', phone: '13600004444' },
];

export const colleagues = [
  { staffName: '陈晓明', departmentName: '仓储部', positionName: '仓管员', tel: '13800001111' },
  { staffName: '李建国', departmentName: '生产部', positionName: '班组长', tel: '13900002222' },
];

const stockTable = {
  columns: [
    { name: '仓库', key: 'warehouse' },
    { name: '库存', key: 'quantity', width: 100 },
  ],
  data: [
    { warehouse: '原料仓', quantity: '1200件' },
    { warehouse: '成品仓', quantity: '860件' },
  ],
  headStyle: 'headStyle',
};

/** A text with a table of its own kind, as assistants answer. */
export const answerWithTable = `<p>目前共有<b>两个</b>仓库有货：</p><kt-table><p>${JSON.stringify(stockTable)}</p></kt-table>`;

const sleep = (milliseconds: number): Promise<void> => new Promise((resolve) => void setTimeout(resolve, milliseconds));

/** One page of the sample products, as a server would answer. */
export async function productPage({ current = 1, size = 20, productName = '' }: PageQuery<'current' | 'size'> & { productName?: string }) {
  await sleep(400);
  const found = products.filter((product) => product.productName?.includes(productName));
  const itemList = found
    .slice((current - 1) * size, current * size)
    .map((product) => ({ ...product, label: `${product.productName} ${product.stardName}`, value: product.id }));
  return { itemList, currentPage: current, totalPage: Math.ceil(found.length / size), totalNum: found.length };
}

/** One row of every type. */
export const allFields: FormField[] = [
  { type: 'input', title: '名称', name: 'name', required: true, attr: { maxLen: 10 } },
  {
    type: 'input',
    title: '数量',
    name: 'quantity',
    number: { decimals: 4, fault: '数量请输入大于0的数字，最多四位小数' },
    attr: { suffix: '吨' },
  },
  { type: 'input', title: '备注', name: 'remark', attr: { numberOfLines: 3, maxLen: 50 } },
  {
    type: 'picker',
    title: '状态',
    name: 'state',
    required: true,
    attr: {
      items: [
        { label: '启用', value: 'ENABLE' },
        { label: '停用', value: 'DISABLE' },
      ],
    },
  },
  { type: 'select', title: '商品', name: 'product', attr: { list: productPage, searchName: 'productName' } },
  { type: 'select', title: '商品（多选）', name: 'products', attr: { list: productPage, searchName: 'productName', multiple: true } },
  {
    type: 'customSelect',
    title: '商品（可新增）',
    name: 'addable',
    attr: { list: productPage, searchName: 'productName', showSearchBar: true, onAdd: async () => true },
  },
  {
    type: 'select',
    title: '商品（可扫码）',
    name: 'scanned',
    onScan: () => void scannerLayer.showScanner(({ barcodeNum }) => unit.Toast.show(barcodeNum)),
    attr: { list: productPage, searchName: 'productName' },
  },
  { type: 'date', title: '日期', name: 'date' },
  { type: 'datetime', title: '日期时间', name: 'datetime' },
  { type: 'time', title: '时间', name: 'time' },
  { type: 'month', title: '月份', name: 'month' },
  { type: 'daterange', title: '日期范围', name: 'range' },
  { type: 'cascader', title: '部门', name: 'department', attr: { data: departments, changeOnSelect: true } },
  { type: 'city', title: '地区', name: 'city' },
  { type: 'region', title: '区域', name: 'region' },
  { type: 'range', title: '长度', name: 'length', attr: { suffix: 'm', bounds: { from: '3', to: '6' } } },
  { type: 'upload', title: '附件', name: 'files', attr: { fileType: 'all', num: 3 } },
  { type: 'text', title: '单号', name: 'number', value: 'DD20261222001' },
];

export const salesChart = {
  title: { text: '销售统计', left: 'center' },
  tooltip: { trigger: 'axis' },
  legend: { bottom: 0, data: ['订单', '回款'] },
  grid: { left: 50, right: 20, top: 40, bottom: 60 },
  xAxis: { type: 'category', data: ['一月', '二月', '三月', '四月'] },
  yAxis: { type: 'value' },
  series: [
    { name: '订单', type: 'bar', data: [120, 200, 150, 80], itemStyle: { color: '#00bdab' } },
    { name: '回款', type: 'line', smooth: true, data: [90, 140, 120, 100], itemStyle: { color: '#f96202' } },
  ],
};
