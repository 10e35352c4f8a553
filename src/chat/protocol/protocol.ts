import protobuf from 'protobufjs/light';
import { chatMessages } from './chatMessages';
import { connectionMessages } from './connectionMessages';
import { systemMessages } from './systemMessages';

const definitions = { ...chatMessages, ...systemMessages, ...connectionMessages };
const types = new Map<string, protobuf.Type>();

function getType(name: string): protobuf.Type {
  const known = types.get(name);
  if (known) return known;
  if (!definitions[name]) throw new Error(`The chat protocol has no message "${name}"`);
  const type = protobuf.Root.fromJSON({ nested: { iim: { nested: definitions[name] } } }).lookupType(`iim.${name}`);
  types.set(name, type);
  return type;
}

const wholeOrHalf = /[\ud800-\udbff][\udc00-\udfff]|[\ud800-\udfff]/g;

/** A text that was cut off may end with half a character. Sent as it is, it would make the server close the connection. */
class TextWriter extends protobuf.Writer {
  override string(value: string): protobuf.Writer {
    return super.string(value.replace(wholeOrHalf, (found) => (found.length > 1 ? found : '\ufffd')));
  }
}

export function encode(name: string, record: object): Uint8Array {
  const type = getType(name);
  return type.encode(type.fromObject(record), new TextWriter()).finish();
}

/** Long numbers become texts. Enumerations become names, if the message's version has a name for the value. */
export function decode(name: string, bytes: Uint8Array): Record<string, unknown> {
  const type = getType(name);
  return type.toObject(type.decode(bytes), { longs: String, enums: String });
}
