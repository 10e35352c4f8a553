import { crc32, deflateSync } from 'node:zlib';

/** The shape of each digit: three by five dots, row by row. */
const digits = [
  '111101101101111',
  '010110010010111',
  '111001111100111',
  '111001111001111',
  '101101111001001',
  '111100111001111',
  '111100111101111',
  '111001010010010',
  '111101111101111',
  '111101111001111',
];
const width = 104;
const height = 40;
const dot = 5;

/** Whether the slanted text covers a point of the picture. */
function isInk(text: string, x: number, y: number): boolean {
  const [column, row] = [Math.floor((x - 16 + y / 5) / dot), Math.floor((y - 7) / dot)];
  const place = column % 4;
  const shape = digits[Number(text[Math.floor(column / 4)])];
  return column >= 0 && row >= 0 && row < 5 && place < 3 && shape?.[row * 3 + place] === '1';
}

function chunk(type: string, content: Uint8Array): Buffer {
  const named = Buffer.concat([Buffer.from(type), content]);
  const [length, check] = [Buffer.alloc(4), Buffer.alloc(4)];
  length.writeUInt32BE(content.length);
  check.writeUInt32BE(crc32(named));
  return Buffer.concat([length, named, check]);
}

/** Draws four digits as a PNG, which phones show as well as browsers. Tests read them in its title. */
export function drawCaptcha(text: string): Uint8Array {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  // The picture has eight bits of grey for each point.
  header[8] = 8;
  // Each row begins with the number of its filter. 0 means none.
  const rows = Array.from({ length: height }, (_row, y) => [
    0,
    ...Array.from({ length: width }, (_point, x) => (isInk(text, x, y) ? 70 : 240)),
  ]);
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', header),
    chunk('tEXt', Buffer.from(`Title\0${text}`)),
    chunk('IDAT', deflateSync(Buffer.from(rows.flat()))),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}
