import type { Goods, Packing } from './goods';

interface Range extends Pick<Goods, 'className' | 'pic1' | 'brandName' | 'taxRate' | 'baseUnitName' | 'unitType'> {
  /** The number of base units in a pack, and the name of the pack. */
  packing: [packageValue: number, bigUnitName: string];
  code: string;
  /** "名称 单价 每单位公斤数" for each product, with commas in between. A "_" stands for a blank in the name. */
  products: string;
}

const ranges: Range[] = [
  {
    className: '墙地砖',
    pic1: 'goods/tiles.png',
    brandName: '禾砖',
    taxRate: 13,
    baseUnitName: '片',
    unitType: 'Quantity_Unit',
    packing: [6, '箱'],
    code: 'QZ',
    products:
      '釉面砖_300×600 9.8 4.2, 釉面砖_400×800 16.5 7.4, 木纹砖_150×900 14.2 3.1, 木纹砖_200×1200 23.6 5.6, 通体砖_600×600 21 8, 通体砖_750×1500 98 25, 大理石瓷砖_800×800 46 14.6, 大理石瓷砖_900×1800 168 39, 防滑砖_300×300 4.6 2, 马赛克_300×300 12.5 1.6',
  },
  {
    className: '五金件',
    pic1: 'goods/hardware.png',
    brandName: '石匠',
    taxRate: 13,
    baseUnitName: '件',
    unitType: 'Quantity_Unit',
    packing: [50, '盒'],
    code: 'WJ',
    products:
      '不锈钢合页_4寸 6.8 0.12, 不锈钢合页_5寸 9.2 0.18, 阻尼铰链 4.5 0.1, 三节抽屉滑轨_450mm 18.6 0.9, 三节抽屉滑轨_500mm 21.4 1, 执手门锁 128 1.8, 球形门锁 36 0.7, 闭门器 85 2.1, 门吸 12 0.2, 移门吊轮 28.5 0.5, 膨胀螺栓_M10×80 0.85 0.05, 自攻螺钉_M4×25 0.06 0.01, 角码 1.2 0.03, 铝合金拉手 7.6 0.09',
  },
  {
    className: '管材管件',
    pic1: 'goods/pipes.png',
    brandName: '宏图',
    taxRate: 13,
    baseUnitName: '根',
    unitType: 'Quantity_Unit',
    packing: [20, '捆'],
    code: 'GC',
    products:
      'PPR水管_20mm 11.2 0.7, PPR水管_25mm 16.8 1.1, PVC排水管_50mm 14.5 1.6, PVC排水管_110mm 38 4.1, PVC线管_20mm 5.2 0.5, 镀锌钢管_DN25 64 9.6, 镀锌方管_40×40 72 11.2, 铝塑管_1216 9.4 0.4',
  },
  {
    className: '水泥砂浆',
    pic1: 'goods/cement.png',
    brandName: '金鼎',
    taxRate: 13,
    baseUnitName: '千克',
    unitType: 'Weight_Unit',
    packing: [50, '袋'],
    code: 'SN',
    products:
      '普通硅酸盐水泥_42.5 0.46 1, 白水泥_32.5 0.98 1, 瓷砖胶_强力型 1.6 1, 瓷砖胶_普通型 1.1 1, 自流平水泥 2.3 1, 抹灰砂浆 0.52 1, 填缝剂_白色 4.8 1, 堵漏王 5.6 1',
  },
  {
    className: '防水涂料',
    pic1: 'goods/waterproofing.png',
    brandName: '百川',
    taxRate: 13,
    baseUnitName: '千克',
    unitType: 'Weight_Unit',
    packing: [20, '桶'],
    code: 'FS',
    products:
      'JS防水涂料 9.6 1, 聚氨酯防水涂料 16.4 1, 丙烯酸防水涂料 14.8 1, 外墙乳胶漆 18.2 1, 真石漆 7.9 1, 抗碱底漆 10.5 1, 木器清漆 32 1, 防锈漆 19.8 1',
  },
  {
    className: '电工电料',
    pic1: 'goods/cables.png',
    brandName: '长丰',
    taxRate: 13,
    baseUnitName: '卷',
    unitType: 'Quantity_Unit',
    packing: [4, '箱'],
    code: 'DL',
    products:
      'BV电线_1.5mm² 128 1.9, BV电线_2.5mm² 198 2.9, BV电线_4mm² 312 4.5, RVV护套线_2×1.5 286 4.8, 超五类网线 365 9.5, 同轴电缆 268 7.4, 绝缘胶带 3.2 0.05',
  },
  {
    className: '板材',
    pic1: 'goods/boards.png',
    brandName: '东篱',
    taxRate: 13,
    baseUnitName: '张',
    unitType: 'Quantity_Unit',
    packing: [40, '托'],
    code: 'BC',
    products:
      '多层实木板_18mm 168 28, 生态板_17mm 196 27, 石膏板_9.5mm 24 19, 硅酸钙板_8mm 42 33, 欧松板_15mm 138 26, 铝扣板_300×300 6.4 0.4, 密度板_12mm 76 22',
  },
];

/** Brands that other goods also have. */
const knownBrands: Record<string, string> = { 禾砖: '61', 石匠: '63' };

/** Products without any policy. Their numbers follow those of the goods with policies. */
export const createAssortment = (pack: (...given: [string, number, string, string]) => Packing): Goods[] =>
  ranges.flatMap(({ products, packing, code, ...range }, rangeIndex) =>
    products.split(', ').map((product, index) => {
      const [name = '', unitPrice = '', weight = ''] = product.split(' ');
      const number = (rangeIndex + 1) * 100 + index;
      return {
        ...range,
        classId: String(504 + rangeIndex),
        brandId: knownBrands[range.brandName] ?? String(64 + rangeIndex),
        productId: String(7000 + number),
        productCode: `${code}-${number}`,
        productName: name.replace('_', ' '),
        unitPrice,
        lowVolume: 0,
        firstStock: 240 + ((number * 613) % 9000),
        volume: Math.round(Number(weight) * 6) / 10_000,
        weight: Number(weight),
        packings: [pack(String(9100 + number), packing[0], range.baseUnitName, packing[1])],
      };
    }),
  );
