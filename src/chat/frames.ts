/** Every frame is a header of 48 bytes and an encrypted payload. Numbers in the header take one byte per decimal digit. */
export const headerLength = 48;
const marker = [0, 1, 1, 0, 1, 1, 0, 1];
const id = { start: 8, length: 30 };
const frameLength = { start: 38, length: 4 };
const longestFrame = 9999;

export const frameTypes = { message: 1, bind: 2, response: 3, heartbeat: 4 } as const;

/** The digits of a text, one for each character. Other characters count as 0. */
const digitsOf = (text: string): number[] => text.split('').map((character) => Number(/\d/.exec(character)?.[0] ?? 0));

/** Throws a text for the user if the payload is too long for the length field: the server would take the rest for the next frame. */
export function getMsgHeader(frameType: number = frameTypes.message, payloadLength = 0, msgId = ''): Uint8Array {
  const total = headerLength + payloadLength;
  if (total > longestFrame) throw '内容过长，无法发送';
  const idDigits = digitsOf(msgId.padEnd(id.length, '0').slice(0, id.length));
  const lengthDigits = digitsOf(String(total).padStart(frameLength.length, '0'));
  return Uint8Array.from([...marker, ...idDigits, ...lengthDigits, 0, 1, 0, 1, 0, frameType]);
}

export function buildFrame(frameType: number, payload: Uint8Array, msgId: string): Uint8Array {
  const frame = new Uint8Array(headerLength + payload.length);
  frame.set(getMsgHeader(frameType, payload.length, msgId));
  frame.set(payload, headerLength);
  return frame;
}

export interface Frame {
  type: number;
  /** The message id as it is read back. Frames are acknowledged by this id. */
  session: string;
  payload: Uint8Array;
}

function readLength(bytes: Uint8Array): number {
  const digits = [...bytes.subarray(frameLength.start, frameLength.start + frameLength.length)];
  const length = Number(digits.join(''));
  if (marker.some((byte, index) => bytes[index] !== byte) || digits.some((value) => value > 9) || length < headerLength) {
    throw new Error('The stream holds no frame where one should begin');
  }
  return length;
}

/** Finds the frames in a stream, which arrives in pieces of any size. */
export class FrameReader {
  private rest = new Uint8Array(0);

  /** Returns the frames that this piece completes. Throws if the stream is damaged: nothing after that can be read. */
  read(piece: Uint8Array): Frame[] {
    const bytes = new Uint8Array(this.rest.length + piece.length);
    bytes.set(this.rest);
    bytes.set(piece, this.rest.length);
    const frames: Frame[] = [];
    let start = 0;
    while (bytes.length - start >= headerLength) {
      const frame = bytes.subarray(start);
      const length = readLength(frame);
      if (frame.length < length) break;
      frames.push({
        type: frame[headerLength - 1]!,
        session: frame.subarray(id.start, id.start + id.length).join(''),
        payload: frame.slice(headerLength, length),
      });
      start += length;
    }
    this.rest = bytes.slice(start);
    return frames;
  }
}
