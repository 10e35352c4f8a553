import net from 'node:net';
import type { Address, TcpConnection, TcpEvents } from '@/platform/tcp';

/**
 * The slow network of a factory hall: bytes arrive in pieces of any size, and now and then the connection breaks
 * between any two of them.
 */
export const network = {
  seed: 7,
  /** The average number of writes or arrivals before a connection breaks. With 0, it never breaks. */
  survives: 0,
  cuts: 0,
};

function random(): number {
  network.seed = (network.seed * 48_271) % 2_147_483_647;
  return network.seed / 2_147_483_647;
}

const breaks = (): boolean => network.survives > 0 && random() * network.survives < 1;
const somewhereIn = (bytes: Uint8Array): number => Math.floor(random() * (bytes.length + 1));
const later = (work: () => void): void => void setTimeout(work, 100);

/** Replaces `@/platform/tcp` in tests. */
export function connectTcp({ host, port }: Address, events: TcpEvents): TcpConnection {
  const socket = net.connect(port, host, events.connect);
  let isOpen = true;
  const end = (): void => {
    if (!isOpen) return;
    isOpen = false;
    later(() => socket.end());
    setImmediate(events.close);
  };
  const cut = (): void => {
    network.cuts += 1;
    end();
  };
  socket.on('data', (bytes) => {
    const middle = somewhereIn(bytes);
    if (isOpen) events.data(bytes.subarray(0, middle));
    if (breaks()) cut();
    if (isOpen) events.data(bytes.subarray(middle));
  });
  socket.on('error', (error) => isOpen && events.error(error));
  socket.on('close', end);
  return {
    write(bytes) {
      if (!isOpen) throw new Error('The connection is closed');
      const middle = somewhereIn(bytes);
      const isWhole = !breaks();
      later(() => socket.write(bytes.subarray(0, middle)));
      if (isWhole) later(() => socket.write(bytes.subarray(middle)));
      else cut();
    },
    destroy: end,
  };
}
