import TcpSocket from 'react-native-tcp-socket';

export interface Address {
  host: string;
  port: number;
}

export interface TcpEvents {
  connect: () => void;
  data: (bytes: Uint8Array) => void;
  /** The connection is lost, or was never made. A close may follow. */
  error: (error: Error) => void;
  close: () => void;
}

export interface TcpConnection {
  /** Throws on a closed connection. */
  write: (bytes: Uint8Array) => void;
  destroy: () => void;
}

/** The system's own patience with a silent network is minutes. */
const connectTimeout = 15_000;

export function connectTcp(address: Address, events: TcpEvents): TcpConnection {
  const socket = TcpSocket.createConnection({ ...address, connectTimeout }, events.connect);
  socket.on('data', (data) => events.data(data as Uint8Array));
  // The library hands on the text of the system's error.
  socket.on('error', (error: unknown) => events.error(error instanceof Error ? error : new Error(String(error))));
  socket.on('close', events.close);
  return { write: (bytes) => void socket.write(bytes), destroy: () => void socket.destroy() };
}
