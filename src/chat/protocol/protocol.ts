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

export function encode(name: string, record: object): Uint8Array {
  const type = getType(name);
  return type.encode(type.fromObject(record)).finish();
}

/** Long numbers become texts, and enumerations names, as far as the message's version has one. */
export function decode(name: string, bytes: Uint8Array): Record<string, unknown> {
  const type = getType(name);
  return type.toObject(type.decode(bytes), { longs: String, enums: String });
}
