/*
 * Checks the addresses and bodies that reports leave with, by putting a recorder in place of the
 * engine's `transport.request`. The tests read `sent` right after the call, without awaiting, so
 * they count on HttpRequest reaching the transport synchronously. Params, App and local storage
 * are shared between the tests: the hooks set up the parts used here anew, while a test that
 * changes `settings` empties those fields itself.
 */
import { createHash } from 'node:crypto';
import { LocalStorage, transport } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { App, Params, settings } from '../index';

const real = { ...transport };
const freshParams = { ...Params };
let sent: { address: string; body: string }[];

beforeEach(() => {
  sent = [];
  transport.request = async (address, { data }) => void sent.push({ address, body: String(data ?? '') });
  Object.assign(Params, freshParams, { gamePlat: 'Morvik', SERVER: 5, gid: 'g', PID: 'p' });
  Object.assign(App, { recordList: [], IMEI: null, useHttps: false });
  quiet('log');
});

afterEach(() => {
  Object.assign(transport, real);
  Object.assign(Params, freshParams);
  LocalStorage.removeItem('IMEI');
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('the click stream', () => {
  it('notes a code once and sends it every time, unless it is off', () => {
    App.send('10008');
    App.send('10008');
    // Switching the stream off stops the request, not the note in recordList: three sends give two
    // codes and two requests.
    Params.clickStream = 0;
    App.send('10009');
    expect(App.recordList).toEqual(['10008', '10009']);
    expect(sent).toHaveLength(2);
  });

  it('goes on with the first account as trace of the device', () => {
    App.send('1');
    Params.userAccount = 'first';
    App.send('2');
    Params.userAccount = 'sec&ond';
    App.send('3');
    App.IMEI = 'device';
    App.send('4');
    // traceId is the last pair of the query, so what follows it is the whole trace. Before an
    // account exists it is empty; `first` then stays stored when the account changes, until
    // App.IMEI takes precedence.
    const traces = sent.map(({ address }) => address.split('traceId=')[1]);
    expect(traces).toEqual(['', 'first', 'first', 'device']);
    expect(sent[2].address).toMatch(/^\/click\?time=\d+&plat=Morvik&sid=5&pid=p&gid=g&account=sec%26ond&type=3&/);
  });
});

describe('an error report', () => {
  it('names the player when there is one, and keeps its text as it is', () => {
    App.sendError('a&aerr=b');
    Params.userAccount = 'me';
    App.sendError('c');
    expect(sent.map(({ body }) => body)).toEqual(['error=a&aerr=b', 'error=c&account=me&gid=5&server=5']);
  });

  it('goes to the domain that the page is served from', () => {
    settings.errorReportHost = 'http://err.x';
    App.s_needReplaces = ['own.y'];
    vi.stubGlobal('location', { href: 'http://play.own.y/index.html?a=1' });
    App.useHttps = true;
    App.sendError('c');
    expect(sent[0].address).toBe('https://error.own.y/tavrin_client');
    settings.errorReportHost = '';
    App.s_needReplaces = [];
  });

  it('is not sent from developer pages', () => {
    vi.stubGlobal('tempServer', { servers: [] });
    App.sendError('c');
    App.send('1');
    expect(sent).toEqual([]);
  });
});

it('signs a post-code report and sends it over https only', () => {
  settings.postCodeKey = 'key';
  settings.resourceHost = 'http://res.x';
  App.sendPostCodeInfo('42');
  const [{ address, body }] = sent;
  const [, time, sign] = /&time=(\d+)&sign=(\w+)$/.exec(body) as string[];
  // Node's md5 over the same text (the id 42, the time cut from the body, then the key) is the
  // yardstick for the client's own md5.
  expect(sign).toBe(createHash('md5').update(`42${time}key`).digest('hex'));
  expect(address).toBe('https://res.x/res_test/pc/postCodeInfo');
  settings.resourceHost = '';
});

it.each([
  ['http://h/a.html?x=1&isrelogin=true', 'http://h/a.html?relogin=true&r='],
  ['http://h/a.html?r=1&relogin=true', 'reload'],
  ['file:///a.html', 'reload'],
])('restarts %s by %s', (href, expected) => {
  const went: string[] = [];
  // Without a query indexOf gives -1, and -1 >>> 0 is 4294967295, so slice starts past the end and
  // search is empty.
  const search = href.slice(href.indexOf('?') >>> 0);
  vi.stubGlobal('location', { href, search, reload: () => went.push('reload'), assign: (to: string) => went.push(to) });
  App.refresh();
  expect(went).toEqual([expect.stringContaining(expected)]);
});
