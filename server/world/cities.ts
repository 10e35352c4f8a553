/**
 * Makes up street addresses for the world's companies. A table holds one area, a centre point and
 * a few streets for each city, and a city name and a number then pick a street, a house number and
 * a point near that centre. Nothing random goes in, so the same pair gives the same address each
 * time.
 */
interface City {
  provinceName: string;
  provinceCode: string;
  cityCode: string;
  areaName: string;
  areaCode: string;
  longitude: number;
  latitude: number;
  streets: string[];
}

/**
 * The packed texts are split at spaces, so no name or street may contain one.
 */
const city = (province: string, cityCode: string, area: string, longitude: number, latitude: number, streets: string): City => {
  const [provinceName = '', provinceCode = ''] = province.split(' ');
  const [areaName = '', areaCode = ''] = area.split(' ');
  return { provinceName, provinceCode, cityCode, areaName, areaCode, longitude, latitude, streets: streets.split(' ') };
};

/** The cities in which this world's companies are. */
const cities: Record<string, City> = {
  上海市: city('上海市 310000', '310100', '嘉定区 310114', 121.265, 31.375, '安亭镇墨玉南路 南翔镇沪宜公路 马陆镇丰登路 外冈镇恒飞路'),
  苏州市: city('江苏省 320000', '320500', '昆山市 320583', 120.98, 31.385, '千灯镇工业路 花桥镇绿地大道 张浦镇益德路'),
  无锡市: city('江苏省 320000', '320200', '惠山区 320206', 120.298, 31.681, '洛社镇新兴路 堰桥街道智慧路 钱桥街道溪南路'),
  南京市: city('江苏省 320000', '320100', '江宁区 320115', 118.84, 31.953, '东山街道天元东路 秣陵街道将军大道'),
  杭州市: city('浙江省 330000', '330100', '余杭区 330110', 120.0, 30.285, '仓前街道文一西路 良渚街道古墩路 闲林街道天目山西路'),
  宁波市: city('浙江省 330000', '330200', '鄞州区 330212', 121.547, 29.817, '下应街道金达路 姜山镇科技路'),
  合肥市: city('安徽省 340000', '340100', '肥西县 340123', 117.168, 31.719, '桃花镇玉兰大道 上派镇人民西路'),
};

const round = (degrees: number): number => Math.round(degrees * 10_000) / 10_000;

/** An address in a city. Each number gives a different one. */
export function addressIn(cityName: string, number: number) {
  // The name must be a key of the table, since any other throws here. For 上海市 and 6102, 6102 % 4
  // is 2, which picks 马陆镇丰登路, and 225774 % 900 is 774, which gives 792号.
  const { streets, longitude, latitude, ...codes } = cities[cityName]!;
  return {
    ...codes,
    cityName,
    address: `${streets[number % streets.length]}${18 + ((number * 37) % 900)}号`,
    longitude: round(longitude + Math.sin(number) * 0.06),
    latitude: round(latitude + Math.cos(number * 2) * 0.05),
  };
}

export type Address = ReturnType<typeof addressIn>;
