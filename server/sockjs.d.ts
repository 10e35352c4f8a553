/** The types of the library, as far as the platform uses them. It has none of its own. */
declare module 'sockjs' {
  import type { Server } from 'node:http';

  export interface Connection {
    url: string;
    write(text: string): void;
    close(): void;
    on(event: 'data', listener: (text: string) => void): void;
    on(event: 'close', listener: () => void): void;
  }

  interface Endpoint {
    on(event: 'connection', listener: (connection: Connection) => void): void;
    installHandlers(server: Server): void;
  }

  const sockjs: { createServer(options: { prefix: string; log: () => void }): Endpoint };
  export default sockjs;
}
