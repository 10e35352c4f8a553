/*
 * Resets a test's world, sets its mode or records a fault, depending on the path, and then answers
 * with JSON.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { receive, sendJson } from './request';
import { resetWorld, worldOf } from './worlds';

/** Lets tests choose how their world answers, and read the calls that failed. */
export async function answerControl(request: IncomingMessage, response: ServerResponse, { pathname }: URL): Promise<void> {
  // The reset must come before worldOf, which would otherwise look the world up in its old state.
  if (pathname === '/stand-in/reset') resetWorld(request);
  const world = worldOf(request);
  if (pathname === '/stand-in/mode') world.mode = (await receive(request)).body;
  if (pathname === '/stand-in/report') {
    const { name = '', message: text = '' } = (await receive(request)).body as { name?: string; message?: string };
    world.faults.push({ method: name, reason: 'broken', text });
  }
  // A report or a reset is answered with the mode too.
  sendJson(response, pathname === '/stand-in/calls' ? world.faults : world.mode);
}
