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
  /** The head of a table in a rich text. */
  tableHead: '#f2f2f2',
  /** The cover of a page that waits, and the box in the middle of it. */
  cover: 'rgba(0, 0, 0, 0.01)',
  coverBox: 'rgba(0, 0, 0, 0.4)',
} as const;

/** Colours by their purpose. Screens use these; the named ones above are only for marks, dots and pictures. */
export const role = {
  /** Headers, filled buttons, the selected tab, links. */
  action: '#00756a',
  actionPressed: '#005b52',
  /** The background of a chosen element. */
  chosen: '#e6f3f1',
  ink: '#212133',
  /** Labels, dates, hints, disabled buttons. */
  quiet: '#5f6572',
  /** The one total of a card. */
  amount: '#b3440b',
  /** Deleting, and faults. */
  danger: '#c62f36',
  page: '#f4f6f8',
  surface: '#ffffff',
  line: '#e9ecef',
  /** Borders of fields, boxes that are not ticked. */
  edge: '#7d8490',
  /** An area on a map, which shows through. Phones know no shorter form of this colour. */
  area: 'rgba(0, 117, 106, 0.15)',
  /** The box of a short message, and dividers on such a dark background. */
  notice: 'rgba(24, 28, 36, 0.88)',
  noticeLine: 'rgba(255, 255, 255, 0.16)',
  /** The background of pictures, films and the camera. */
  dark: '#000000',
  /** The shade over the page, under a dialog. */
  shade: 'rgba(15, 23, 42, 0.45)',
} as const;

/** The style of a row in a list. Its content decides how high it is. */
export const listRow = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 12,
  paddingHorizontal: 16,
  backgroundColor: role.surface,
  borderBottomWidth: StyleSheet.hairlineWidth,
  borderColor: role.line,
} as const;

const channels = (colour: string): number[] => (colour.match(/[0-9a-f]{2}/gi) ?? []).slice(0, 3).map((part) => parseInt(part, 16));

/** How light a colour is to the eye, from 0 to 1. */
function luminance(colour: string): number {
  const [red = 0, green = 0, blue = 0] = channels(colour).map((value) => {
    const share = value / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** Black or white, whichever stands out more on the colour. */
export const textOn = (colour: string): string => (luminance(colour) > 0.179 ? '#000000' : color.white);

/** A pale background of the same colour. */
export const tint = (colour: string): string =>
  `#${channels(colour)
    .map((value) =>
      Math.round(255 - (255 - value) * 0.28)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;

/** The background while pressed: a darker one, or a transparent grey if the element has no background. */
export const darker = (ground?: unknown): string =>
  typeof ground === 'string' && /^#[0-9a-f]{6}$/i.test(ground)
    ? `#${channels(ground)
        .map((value) =>
          Math.round(value * 0.88)
            .toString(16)
            .padStart(2, '0'),
        )
        .join('')}`
    : 'rgba(15, 23, 42, 0.1)';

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
  /** Tiles of the contacts' entries. */
  yellow3: '#ffa700',
  green3: '#51ad6e',
  yellow2: '#fb9d3f',
  /** Letters on a red envelope, and the top of its picture. */
  gold: '#ffe2b1',
  envelope: '#b3262d',
  /** The background of the user's own messages. */
  own: '#cdeeea',
  /** The background of a warning above a conversation. */
  warning: '#fff3df',
} as const;
