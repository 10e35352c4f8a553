import { StyleSheet } from 'react-native';

/** Colours of the business screens. */
export const color = {
  main: '#00bdab',
  main2: '#DA7A3B',
  white: '#FFFFFF',
  menuBg1: '#f96202',
  menuBg2: '#3298ff',
  menuBg3: '#feab00',
  menuBg4: '#00b479',
  black2: '#212133',
  gray: '#CCCCCC',
  gray1: '#333333',
  gray2: '#666666',
  gray3: '#999999',
  gray4: '#979797',
  placeholderTextColor: '#a3a4ab',
} as const;

/** Colours of the kit that the two tables of named colours lack. */
export const surface = {
  /** Behind cards and lists. */
  page: '#F4F6F8',
  line: '#E9ECEF',
  mainLight: '#E6F8F6',
  danger: '#E5484D',
  shade: 'rgba(15, 23, 42, 0.45)',
} as const;

export const mainStyle = StyleSheet.create({
  container: { flex: 1 },
  main: { flex: 1, backgroundColor: color.white },
  headerIcon: { paddingHorizontal: 10, fontSize: 20, color: color.white },
  center: { alignItems: 'center', justifyContent: 'center' },
  row: { flexDirection: 'row' },
});

/** Colours of the messaging screens. */
export const yavelColor = {
  main: '#00bdab',
  white: '#FFFFFF',
  white2: '#F9F9F9',
  black: '#000000',
  black1: '#333333',
  black2: '#666666',
  black3: '#999999',
  black4: '#71737f',
  black5: '#888888',
  gray: '#C7C7CC',
  gray2: '#EDEDED',
  gray3: '#EFEFEF',
  gray4: '#d9d9d9',
  green: '#4CD664',
  green2: '#2ACF9A',
  red: '#FF3A30',
  red2: '#EB4D4D',
  red3: '#F46969',
  red4: '#FA5151',
  blue: '#1285ec',
  blue2: '#009cff',
  blue3: '#4A90E2',
  yellow1: '#fb8000',
  yellow2: '#fb9d3f',
} as const;

export const yavelMainStyle = StyleSheet.create({
  container: { flex: 1 },
  main: { flex: 1, backgroundColor: yavelColor.white2 },
  headerIcon: { paddingHorizontal: 10, fontSize: 20, color: yavelColor.white },
  headerCancel: { fontSize: 16, marginLeft: 20, color: yavelColor.black1 },
  headerBtn: { height: 30, width: 50, marginRight: 10 },
  infoItem: { height: 49 },
  infoItemText: { fontSize: 15, color: yavelColor.black1 },
  infoCenter: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center' },
  infoCenterText: { marginRight: 10, fontSize: 12, color: yavelColor.black3 },
  infoIcon: { color: yavelColor.black3, transform: [{ rotate: '180deg' }] },
});

export const theme = { color, mainStyle, yavelColor, yavelMainStyle };
