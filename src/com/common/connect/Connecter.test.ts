/*
 * Drives a Connecter through fake sockets and compares bytes: requests as hex text, answers as
 * frames built by hand. Each test starts with one open link, sockets[0], and a message pool in
 * which one handler records the time it receives and another throws. Sending depends on frames,
 * which pass only when a test calls timer.update(); receiving is immediate. The cases cover
 * pacing, broken input, handing over unsent requests, and closing and reopening links.
 */
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { handlers } from 'com/handlers';
import { CM_OpenMainBox } from 'com/zkProtocol/mainbox';
import { CM_Heartbeat, CM_LoadPlayer, SM_SystemTime } from 'com/zkProtocol/player';
import { CM_GetTaskReward } from 'com/zkProtocol/task';
import { timer, transport } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Connecter } from './Connecter';
import { MessagePool } from './MessagePool';
import { BaseHandler } from './structure/BaseHandler';

class FakeSocket {
  readyState = 0;
  sent: string[] = [];
  onopen?: (() => void) | null;
  onclose?: (() => void) | null;
  onmessage?: ((event: { data: unknown }) => void) | null;

  /**
   * Plays the part of the network: nothing opens until a test calls this, so a test can also act
   * while a link is still connecting.
   */
  open() {
    this.readyState = 1;
    this.onopen?.();
  }
  send(data: Uint8Array) {
    this.sent.push(Buffer.from(data).toString('hex'));
  }
  /**
   * Raises no onclose by itself; a test that needs the event calls it.
   */
  close() {
    this.readyState = 3;
  }
  receive(...bytes: number[]) {
    this.onmessage?.({ data: new Uint8Array(bytes).buffer });
  }
}

let sockets: FakeSocket[];
let connecter: Connecter;
/** What the handlers saw. */
let handled: unknown[];

beforeEach(() => {
  quiet('log', 'warn', 'error');
  sockets = [];
  handled = [];
  transport.socket = () => {
    const socket = new FakeSocket();
    sockets.push(socket);
    return socket as unknown as WebSocket;
  };
  MessagePool.handlerClasses = {
    ...handlers,
    ResHeartBeatHandler: class extends BaseHandler<SM_SystemTime> {
      override action() {
        handled.push(this.message.currTime);
      }
    },
    SM_PlayerIpInfoHandler: class extends BaseHandler {
      override action() {
        throw new Error('broken handler');
      }
    },
  };
  // The pool picks its handlers in the constructor, so handlerClasses has to be filled before. The
  // same goes for transport.socket, which is replaced before link() asks for a socket.
  FrameworkGlobal.messagePool = new MessagePool();
  connecter = link();
  sockets[0].open();
});

afterEach(() => {
  connecter.close();
  // Runs a sending step that may still be scheduled, so that it does not fall into the next test.
  timer.update();
  vi.restoreAllMocks();
});

function link(): Connecter {
  const made = new Connecter();
  made.addConnection('game.x', 81, 1);
  made.connect();
  return made;
}

function openBoxes(count: number) {
  return Object.assign(new CM_OpenMainBox(), { count });
}

/** A short frame of the server. */
function frame(id: number, ...body: number[]): number[] {
  // The length is doubled, as the wire writes signed numbers, and counts the zero, the two bytes
  // of the id and the body. It fits one byte up to a body of 60. Requests differ: their length
  // leaves out the zero, so 06 stands for 3, an id and one byte.
  return [2 * (body.length + 3), 0, id & 0xff, (id >> 8) & 0xff, ...body];
}
const timeIs = (seconds: number) => frame(-1113, 2 * seconds);

it('sends two requests a frame, as they are when their turn comes', () => {
  const last = openBoxes(5);
  for (const request of [openBoxes(1), openBoxes(2), new CM_LoadPlayer(), openBoxes(4), last]) connecter.send(request);
  // Changed while it waits in the queue. A request is written only when its turn comes, so 7 goes
  // out, as 0e, and not 5.
  last.count = 7;
  const { sent } = sockets[0];
  expect(sent).toEqual(['0600bdc702', '0600bdc704']);
  timer.update();
  expect(sent.slice(2)).toEqual(['0400d8fa', '0600bdc708']);
  timer.update();
  expect(sent.slice(4)).toEqual(['0600bdc70e']);
  // The last frame wrote one request, which leaves room for one more: 8 goes at once and 9 waits
  // for the next frame.
  for (const count of [8, 9]) connecter.send(openBoxes(count));
  expect(sent).toHaveLength(6);
  timer.scale = 0;
  timer.update();
  timer.scale = 1;
  expect(sent, 'while the game is paused').toHaveLength(7);
});

it('goes on after a request that cannot be written', () => {
  // A number in place of a list makes write() throw. The failed request uses up one of the two
  // turns, and the next still leaves in the same frame.
  connecter.send(Object.assign(new CM_GetTaskReward(), { taskIds: 5 as unknown as number[] }));
  connecter.send(openBoxes(1));
  timer.update();
  expect(sockets[0].sent).toEqual(['0600bdc702']);
  expect(console.error).toHaveBeenCalledTimes(1);
});

it.each([
  ['an unknown id', frame(-1025, 1)],
  ['a list of two thousand million', frame(-1607, 0, 0xfe, 0xff, 0xff, 0xff, 0x0f)],
  ['a body that ends within a field', frame(-1321, 0, 1)],
  ['a handler that throws', frame(-1142, 0)],
])('loses nothing but a frame with %s', (_case, broken) => {
  // The length of the broken frame is right in each case, so the reader finds the start of the
  // next one, and the error stays within receiveData.
  sockets[0].receive(...timeIs(1), ...broken, ...timeIs(2), ...timeIs(3));
  expect(handled).toEqual([1, 2, 3]);
  expect(connecter.isLive).toBe(true);
});

it.each([
  ['cut frame', timeIs(9).slice(0, -1)],
  ['length of 1', [2, 0, 0, 0, ...timeIs(9)]],
  ['negative length with the mark of compression', [0xff, 0xff, 0xff, 0xff, 0x0f, 0, ...timeIs(9)]],
  ['length without an end', [0x80, 0x80, 0x80]],
])('drops what follows a %s and starts afresh with the next WebSocket message', (_case, broken) => {
  // Here the length itself cannot be relied on, so no later frame can be found in the same
  // message: the 9 is lost, and the 2 arrives because it comes in a message of its own.
  sockets[0].receive(...timeIs(1), ...broken);
  sockets[0].receive(...timeIs(2));
  expect(handled).toEqual([1, 2]);
  expect(console.warn).toHaveBeenCalledTimes(1);
});

it('takes the length of a marked frame from its lower bits, and no text', () => {
  // Bit 24 is the mark; the bits below it give 4, the zero, the id and one byte of body. Doubled,
  // this takes four bytes of seven bits each.
  const length = 2 * (1 + (3 | (1 << 24)));
  const varint = [(length & 0x7f) | 0x80, ((length >> 7) & 0x7f) | 0x80, ((length >> 14) & 0x7f) | 0x80, length >> 21];
  sockets[0].receive(...varint, ...timeIs(4).slice(1), ...timeIs(5));
  expect(handled).toEqual([4, 5]);
  sockets[0].onmessage?.({ data: 'text' });
  expect(handled).toHaveLength(2);
});

it('hands what has not left to its successor, but nothing that was for its own link', () => {
  const requests = [1, 2, 3, 4, 5].map(openBoxes);
  for (const request of [...requests.slice(0, 3), new CM_Heartbeat()]) connecter.send(request);
  // The link is closing, but no onclose has come. The third request and the heartbeat meet it in
  // the next frame and are kept as unsent.
  sockets[0].readyState = 2;
  timer.update();
  expect(connecter.isLive).toBe(false);
  // Both turns of this frame are used up, so these two stay in the queue. takeUnsent puts them
  // behind the third request, which keeps the order, and leaves out the heartbeat.
  for (const request of requests.slice(3)) connecter.send(request);
  expect(sockets[0].sent).toEqual(['0600bdc702', '0600bdc704']);
  expect(connecter.takeUnsent()).toEqual(requests.slice(2));
  expect(connecter.takeUnsent()).toEqual([]);
});

it('leaves no socket behind that could still open', () => {
  const opened = vi.fn();
  const waiting = link();
  waiting.on('open', null, opened);
  // The same number again replaces the first link, which is still connecting, so two sockets have
  // to be given up.
  waiting.addConnection('other.x', 81, 1);
  waiting.connect();
  waiting.close();
  for (const socket of sockets.slice(1)) {
    expect(socket.readyState).toBe(3);
    // Opens late, after the close; a listener still attached would raise "open" for a link that is
    // gone.
    socket.open();
  }
  expect(sockets).toHaveLength(3);
  expect(opened).not.toHaveBeenCalled();
  expect(waiting.isLive).toBe(false);
});

it('tells of the end of its link once and can connect again', () => {
  const closed = vi.fn();
  connecter.on('close', null, closed);
  sockets[0].readyState = 3;
  sockets[0].onclose?.();
  expect(closed).toHaveBeenCalledTimes(1);
  connecter.connect();
  sockets[1].open();
  expect(connecter.isSocketLive(1)).toBe(true);
});

it('neither sends nor hears while a developer has cut the line', () => {
  Connecter.s_testClose = true;
  connecter.send(openBoxes(1));
  sockets[0].receive(...timeIs(1));
  // The switches are static and outlive the test, so they are put back before anything is
  // expected, even if that fails.
  Connecter.s_testClose = false;
  expect([...sockets[0].sent, ...handled]).toEqual([]);
});

it('prints what arrives without the secrets in it', () => {
  const info = quiet('info');
  Connecter.s_printNetMsg = true;
  const key = [...Buffer.from('topsecret')];
  // The body is a length byte and nine letters, the 10 bytes of the printed line. The time message
  // after it is the heartbeat answer, which is left out of this print.
  sockets[0].receive(...frame(-1128, 2 * key.length, ...key), ...timeIs(1));
  Connecter.s_printNetMsg = false;
  const printed = info.mock.calls.find(([line]) => line.startsWith('recv_'));
  expect(printed).toEqual([
    'recv_com.zkProtocol.player.message.SM_UpdateReconnectKey   id:-1128  长度:10字节   内容:',
    expect.objectContaining({ reconnectSign: '***' }),
  ]);
});
