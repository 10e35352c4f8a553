import type { IncomingMessage, Server } from 'node:http';
import sockjs, { type Connection } from 'sockjs';
import { nextWeight } from './weighbridge';
import type { World } from './worlds';

type Headers = Record<string, string | number>;

function stompFrame(command: string, headers: Headers, body = ''): string {
  const lines = Object.entries(headers).map(([name, value]) => `${name}:${value}`);
  return [command, ...lines, '', body].join('\n') + '\0';
}

function readStompFrame(text: string): { command?: string; headers: Record<string, string> } {
  const [command, ...lines] = text.split('\n\n')[0]!.trim().split('\n');
  return { command, headers: Object.fromEntries(lines.map((line) => line.split(/:(.*)/s, 2) as [string, string])) };
}

interface Topic {
  /** The beginning of the topic's name. */
  name: string;
  /** Milliseconds between two checks for new messages. */
  interval: number;
  /** Makes a function for one listener. It returns the messages since its last call. */
  listen: (world: World, destination: string) => () => object[];
}

const inData = (read: () => object[]) => (): object[] => read().map((data) => ({ data }));

const topics: Topic[] = [
  { name: '/queue/publicdiBangWeight/push/', interval: 500, listen: () => () => [{ code: '0', data: { weight: nextWeight() } }] },
  {
    name: '/queue/mes/daily/tasks/',
    interval: 1000,
    listen: ({ taskChanges }, destination) => inData(taskChanges(destination.split('/').at(-1)!)),
  },
  { name: '/queue/public/scanCodeAssemblingProduce/', interval: 500, listen: ({ hear }, destination) => inData(hear(destination)) },
];

/** Sends each subscriber the messages of its topic. */
function serve(connection: Connection, world: World): void {
  const timers = new Map<string, NodeJS.Timeout>();
  const subscribe = ({ id = '', destination = '' }: Record<string, string>): void => {
    const topic = topics.find(({ name }) => destination.startsWith(name));
    if (!topic) return;
    const news = topic.listen(world, destination);
    let count = 0;
    const send = (message: object): void => {
      count += 1;
      const headers = { subscription: id, 'message-id': `${id}-${count}`, destination };
      connection.write(stompFrame('MESSAGE', headers, JSON.stringify(message)));
    };
    timers.set(
      id,
      setInterval(() => news().forEach(send), topic.interval),
    );
  };
  connection.on('close', () => timers.forEach((timer) => clearInterval(timer)));
  connection.on('data', (text) => {
    const { command, headers } = readStompFrame(text);
    if (command === 'CONNECT') connection.write(stompFrame('CONNECTED', { version: '1.2', 'heart-beat': '0,0' }));
    if (command === 'SUBSCRIBE') subscribe(headers);
    if (command === 'UNSUBSCRIBE') clearInterval(timers.get(headers['id'] ?? ''));
    if (command === 'DISCONNECT') connection.close();
  });
}

/** Serves the platform's live topics, by STOMP over SockJS. */
export function attachLive(server: Server, findWorld: (request?: IncomingMessage) => World): void {
  // The library hands over connections without cookies. So the world is remembered by the connection's address, which is unique.
  const worlds = new Map<string | undefined, World>();
  for (const prefix of ['/webServer', '/queueServer']) {
    const endpoint = sockjs.createServer({ prefix, log: () => undefined });
    endpoint.on('connection', (connection) => {
      serve(connection, worlds.get(connection.url) ?? findWorld());
      worlds.delete(connection.url);
    });
    endpoint.installHandlers(server);
  }
  server.prependListener('upgrade', (request: IncomingMessage) => {
    if (/^.(web|queue)Server/.test(request.url ?? '')) worlds.set(request.url, findWorld(request));
  });
}
