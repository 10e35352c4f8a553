import http from 'node:http';
import path from 'node:path';
import { attachPlatform } from './platform';
import { readFile, sendBytes } from './sendFile';
import { describeAccounts } from './world/account/accounts';

/** Serves the exported web build and the platform on one port of this machine. */

const site = path.resolve(__dirname, '..', process.env['SITE'] ?? 'dist/web');

const server = http.createServer((request, response) => {
  const { pathname } = new URL(request.url ?? '/', 'http://localhost');
  const file = readFile(site, decodeURIComponent(pathname)) ?? readFile(site, 'index.html');
  if (file) sendBytes(request, response, file);
  else response.writeHead(404).end('The web build is missing: npm run web');
});
attachPlatform(server);
server.listen(Number(process.env['PORT'] ?? 8080), '127.0.0.1', () => {
  const { port } = server.address() as { port: number };
  console.log(`http://127.0.0.1:${port}/\n${describeAccounts()}`);
});
