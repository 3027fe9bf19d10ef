import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import type { EventDispatcher } from '../core/EventDispatcher';
import { transport } from '../host/transport';
import { HttpRequest } from './HttpRequest';
import { WebSocketClient } from './WebSocketClient';

let server: Server;
let sockets: WebSocketServer;
let address: string;
const received: string[] = [];
const next = (from: EventDispatcher, type: string) => new Promise<any>((done) => from.once(type, null, done));

beforeAll(async () => {
  server = createServer(async (request, response) => {
    let body = '';
    for await (const part of request) body += part;
    received.push(`${request.method} ${request.headers['content-type']} ${body}`);
    response.statusCode = request.url === '/missing' ? 404 : 200;
    response.end('[1,2]');
  });
  sockets = new WebSocketServer({ server });
  sockets.on('connection', (link) => link.on('message', (data) => link.send(data)));
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  address = `127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterAll(() => {
  server.closeAllConnections();
  server.close();
});

test('a request answers in the form asked for, and a bad status or a dead host is an error', async () => {
  const http = new HttpRequest();
  const shares: number[] = [];
  http.on('progress', null, (share) => shares.push(share));
  http.send(`http://${address}/`, { responseType: 'json' });
  expect(await next(http, 'complete')).toEqual([1, 2]);
  expect(http.data).toEqual([1, 2]);
  expect(shares.at(-1)).toBe(1);
  http.send(`http://${address}/missing`);
  expect(await next(http, 'error')).toContain('404');
  http.send('http://127.0.0.1:1/');
  expect(await next(http, 'error')).not.toBe('');
});

test('a request answers where the browser cannot count what arrives', async () => {
  vi.stubGlobal('TransformStream', undefined);
  const http = new HttpRequest();
  http.send(`http://${address}/`, { responseType: 'json' });
  expect(await next(http, 'complete')).toEqual([1, 2]);
  vi.unstubAllGlobals();
});

test('reports sent in quick succession through one request all arrive', async () => {
  const http = new HttpRequest();
  received.length = 0;
  for (const data of ['a=1', 'a=2']) http.send(`http://${address}/`, { method: 'post', data });
  await next(http, 'complete');
  await expect
    .poll(() => received.toSorted())
    .toEqual(['POST application/x-www-form-urlencoded a=1', 'POST application/x-www-form-urlencoded a=2']);
});

test('the socket sends what was written as one message and tells its end', async () => {
  transport.socket = (url) => new WebSocket(url) as unknown as globalThis.WebSocket;
  const client = new WebSocketClient();
  const [host, port] = address.split(':');
  client.connect(host, port);
  expect(client.connected).toBe(false);
  await next(client, 'open');
  client.output.writeByte(5);
  client.output.writeByte(6);
  client.flush();
  expect(new Uint8Array(await next(client, 'message'))).toEqual(new Uint8Array([5, 6]));
  expect(client.output.length).toBe(0);
  const closed = next(client, 'close');
  for (const link of sockets.clients) link.close();
  await closed;
  expect(client.connected).toBe(false);
});
