import type http from 'node:http';
import { answerApi } from './api';
import { attachChat } from './chat/attachChat';
import { answerControl } from './control';
import { sendEvents } from './events';
import { answerFiles } from './files';
import { methodAt } from './groups';
import { attachLive } from './live';
import { answerMap } from './map';
import { answerPage } from './pages';
import { worldOf } from './worlds';

// All times are those of the company, wherever its developers are.
process.env['TZ'] = 'Asia/Shanghai';

type Party = (request: http.IncomingMessage, response: http.ServerResponse, url: URL) => void | Promise<void>;

const api: Party = (request, response, { pathname }) => {
  // There is never an update: the development server itself delivers new scripts.
  if (pathname === '/api/updates') return void response.writeHead(204, { 'expo-protocol-version': '1' }).end();
  return answerApi(request, response, worldOf(request));
};

/** The service that answers, by the first part of an address. */
const parties: Record<string, Party | undefined> = {
  api,
  // The AI service sends its replies as a stream. Its other methods are answered by the API.
  ai(request, response, url) {
    const [, msgFlag] = /\/agent\/cs\/send\/[^/]+\/([^/]+)/.exec(url.pathname) ?? [];
    return msgFlag ? sendEvents(response, worldOf(request).aiPieces(msgFlag)) : api(request, response, url);
  },
  // The file service also has one method of the API.
  files: (request, response, url) =>
    methodAt(url.pathname) ? api(request, response, url) : answerFiles(request, response, url, worldOf(request)),
  amap: (_request, response, url) => answerMap(url, response),
  web: (request, response, url) => answerPage(url, response, worldOf(request)),
  'stand-in': answerControl,
};

/** Adds the platform to the server that hosts the application. All other requests go on to that server's own listeners. */
export function attachPlatform(server: http.Server): void {
  const otherListeners = server.listeners('request');
  const answer = async (request: http.IncomingMessage, response: http.ServerResponse): Promise<void> => {
    const url = new URL(request.url ?? '/', 'http://localhost');
    const party = parties[url.pathname.split('/')[1]!];
    if (party) await party(request, response, url);
    else otherListeners.forEach((listener) => listener.call(server, request, response));
  };
  server.removeAllListeners('request');
  server.on('request', (request, response) => {
    // The synchronous calls of expo-sqlite need a cross-origin isolated page.
    response.setHeader('Cross-Origin-Opener-Policy', 'same-origin');
    response.setHeader('Cross-Origin-Embedder-Policy', 'credentialless');
    answer(request, response).catch((error: unknown) => {
      console.error(request.url, error);
      response.destroy();
    });
  });
  // Loads the handlers now, so that faults in their tables show at the start.
  worldOf();
  attachLive(server, worldOf);
  attachChat(server, (request) => worldOf(request).serveClient);
}
