import type http from 'node:http';
import net from 'node:net';
import { WebSocketServer } from 'ws';
import settings from '../../settings/dev.json';
import { serveClient } from './serveClient';

type Serve = typeof serveClient;
/** Finds the chat server of a browser's world. Without a request, it finds the one for phones. */
type FindServe = (request?: http.IncomingMessage) => Serve;

/** Phones connect by TCP to the port of the settings. */
export function listenForPhones({ host, port } = settings.yavelUrls.socket, serve: Serve = serveClient): net.Server {
  const server = net.createServer((socket) => {
    const client = serve({ write: (bytes) => void socket.write(bytes), end: () => void socket.destroy() });
    socket.on('data', client.data);
    socket.on('close', client.close);
    // A lost connection is also closed, so the error itself needs no handling.
    socket.on('error', () => undefined);
  });
  return server.listen(port, host);
}

/** Browsers, which have no TCP, send the same bytes over a WebSocket at "/tcp/". */
function listenForBrowsers(httpServer: http.Server, findServe: FindServe): void {
  const sockets = new WebSocketServer({ noServer: true });
  sockets.on('connection', (socket, request) => {
    const client = findServe(request)({ write: (bytes) => socket.send(bytes), end: () => socket.close() });
    socket.on('message', (data) => client.data(data as Buffer));
    socket.on('close', client.close);
    socket.on('error', () => undefined);
  });
  const otherListeners = httpServer.listeners('upgrade');
  httpServer.removeAllListeners('upgrade');
  httpServer.on('upgrade', (request, socket, head) => {
    if (!request.url?.startsWith('/tcp/')) return otherListeners.forEach((listener) => listener.call(httpServer, request, socket, head));
    sockets.handleUpgrade(request, socket, head, (client) => sockets.emit('connection', client, request));
  });
}

export function attachChat(httpServer: http.Server, findServe: FindServe): void {
  listenForBrowsers(httpServer, findServe);
  const phones = listenForPhones(undefined, (line) => findServe()(line));
  phones.on('error', (error) => console.warn(`The chat server for phones did not start: ${error.message}`));
}
