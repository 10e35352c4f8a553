import TcpSocket from 'react-native-tcp-socket';

export interface Address {
  host: string;
  port: number;
}

export interface TcpEvents {
  connect: () => void;
  data: (bytes: Uint8Array) => void;
  /** Called if the connection is lost or can't be made. `close` may be called after it. */
  error: (error: Error) => void;
  close: () => void;
}

export interface TcpConnection {
  /** Throws if the connection is closed. */
  write: (bytes: Uint8Array) => void;
  destroy: () => void;
}

/** The system itself would wait for minutes. */
const connectTimeout = 15_000;

export function connectTcp(address: Address, events: TcpEvents): TcpConnection {
  const socket = TcpSocket.createConnection({ ...address, connectTimeout }, events.connect);
  socket.on('data', (data) => events.data(data as Uint8Array));
  // The library may report the error as a text.
  socket.on('error', (error: unknown) => events.error(error instanceof Error ? error : new Error(String(error))));
  socket.on('close', events.close);
  return { write: (bytes) => void socket.write(bytes), destroy: () => void socket.destroy() };
}
