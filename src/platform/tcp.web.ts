import type { Address, TcpConnection, TcpEvents } from './tcp';

/** A browser has no TCP: the stand-in platform takes the same bytes over a WebSocket. */
export function connectTcp({ host, port }: Address, events: TcpEvents): TcpConnection {
  const socket = new WebSocket(`${location.origin.replace('http', 'ws')}/tcp/${host}:${port}`);
  socket.binaryType = 'arraybuffer';
  socket.onopen = () => events.connect();
  socket.onmessage = (event: MessageEvent<ArrayBuffer>) => events.data(new Uint8Array(event.data));
  socket.onerror = () => events.error(new Error('The chat server does not answer'));
  socket.onclose = () => events.close();
  return {
    write(bytes) {
      if (socket.readyState !== WebSocket.OPEN) throw new Error('The connection is closed');
      socket.send(bytes as Uint8Array<ArrayBuffer>);
    },
    destroy: () => socket.close(),
  };
}
