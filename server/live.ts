import type { Server } from 'node:http';
import sockjs, { type Connection } from 'sockjs';
import { nextWeight } from './weighbridge';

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
  /** What the topic's name begins with. */
  name: string;
  /** Milliseconds between two messages. */
  interval: number;
  message: (count: number) => object;
}

const tasks = ['工序报产', '点检', '呼叫处理'];

const topics: Topic[] = [
  { name: '/queue/publicdiBangWeight/push/', interval: 500, message: () => ({ code: '0', data: { weight: nextWeight() } }) },
  {
    name: '/queue/mes/daily/tasks/',
    interval: 5000,
    message: (count) => ({ data: { name: tasks[count % tasks.length], values: count % 2 ? 1 : -1 } }),
  },
  {
    name: '/queue/public/scanCodeAssemblingProduce/',
    interval: 3000,
    message: (count) => ({ data: { productId: '7001', productAssemblyQuantity: count } }),
  },
];

/** Sends each subscriber what its topic has to tell. */
function serve(connection: Connection): void {
  const timers = new Map<string, NodeJS.Timeout>();
  const subscribe = ({ id = '', destination = '' }: Record<string, string>): void => {
    const topic = topics.find(({ name }) => destination.startsWith(name));
    if (!topic) return;
    let count = 0;
    const send = (): void => {
      count += 1;
      const headers = { subscription: id, 'message-id': `${id}-${count}`, destination };
      connection.write(stompFrame('MESSAGE', headers, JSON.stringify(topic.message(count))));
    };
    timers.set(id, setInterval(send, topic.interval));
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

/** STOMP over SockJS: the platform's live topics. */
export function attachLive(server: Server): void {
  for (const prefix of ['/webServer', '/queueServer']) {
    const endpoint = sockjs.createServer({ prefix, log: () => undefined });
    endpoint.on('connection', serve);
    endpoint.installHandlers(server);
  }
}
