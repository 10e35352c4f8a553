import type { ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';

/** Sends a text as events, one piece after the other. */
export async function sendEvents(response: ServerResponse, pieces: string[]): Promise<void> {
  // "no-transform" keeps the development server from compressing the events, which would delay them.
  response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-cache, no-transform' });
  for (const context of pieces) {
    response.write(`data: ${JSON.stringify({ context })}\n\n`);
    await wait(40);
  }
  response.end(`data: ${JSON.stringify({ context: '', finished: true })}\n\n`);
}
