/*
 * Plays the real client against a test world and judges it by four records: the requests the
 * server heard, the links opened, the prompts shown and the restarts asked for. Each test gets a
 * fresh world and sets its trouble there. It then cuts the line, hides the page or lets the clock
 * run. Game time moves only through the helpers of testGame, so the limits can be tested from both
 * sides. Reading heard() also empties it, so a bare call marks where the next check starts.
 */
import { GameLogin, keepServerSwitch, LangControl } from 'app';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { GameStart } from 'com/GameStart';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { CM_SelectDeZar } from 'com/zkProtocol/dezar';
import { CM_FunctionReq } from 'com/zkProtocol/functionreq';
import { CM_OpenMainBox } from 'com/zkProtocol/mainbox';
import { Browser, Handler, LocalStorage, stage } from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { TestClient } from 'world/game/TestClient';
import { testGame } from './testGame';

const { cut, enter, heard, pass } = testGame;
const login = () => LoginControl.ins;
/**
 * One request for each id, so a lost, doubled or misplaced one shows in the list that asked()
 * returns.
 */
const ask = (...functionIds: number[]) => functionIds.forEach((id) => MainTopControl.ins.reqFunction([id]));
const asked = () => testGame.world.game.requests(CM_FunctionReq).flatMap(({ idList }) => idList);
const back = ['CM_Reconnect'];

beforeEach(testGame.start);
afterEach(async () => {
  // Browser is shared by the tests and end() does not reset this flag.
  Browser.isMobile = false;
  await testGame.end();
});

/** The page or the app goes to the background, or comes back. */
function show(isVisible: boolean) {
  // Set before the event, so that a listener that reads the flag finds the new state.
  stage.pageVisible = isVisible;
  stage.event('visibilitychange');
}

it('takes a new and a returning player into the game with one login each', async () => {
  const road = ['CM_LoginLoadMapFinish', 'CM_Heartbeat'];
  await enter();
  expect(heard()).toEqual(['CM_Login', 'CM_LoginCreatePlayer', ...road]);
  // One beat every 5 seconds makes three in 15.
  await pass(15_000);
  expect(heard()).toEqual(['CM_Heartbeat', 'CM_Heartbeat', 'CM_Heartbeat']);
  // The world runs on, so the account now has a player to select and none is created.
  testGame.restart();
  await enter();
  expect(heard()).toEqual(['CM_Login', 'CM_LoginSelectPlayer', ...road]);
});

describe('a cut line', () => {
  it('loses no request and repeats none', async () => {
    await enter();
    ask(1, 2, 3, 4, 5);
    // The server has two of the five; the other three are still on their way when the line breaks.
    await vi.waitFor(() => expect(asked()).toEqual([1, 2]));
    await cut();
    ask(6);
    // One object is sent twice with changed content. Both 7 and 8 must arrive, so what waits has
    // to be the content at the time of sending, not the object.
    const reused = Object.assign(new CM_FunctionReq(), { idList: [7] });
    new BaseProtocol().send(reused);
    reused.idList = [8];
    new BaseProtocol().send(reused);
    expect(login().reconnectView.parent).toBe(stage);
    await pass(3000);
    expect(asked()).toEqual([1, 2, 3, 4, 5, 6, 7, 8]);
    expect(login().reconnectView.parent).toBeNull();
    expect(testGame.links).toHaveLength(2);
  });

  it('holds back what the server could not answer yet, and drops what is of no use later', async () => {
    await enter();
    await cut();
    heard();
    new BaseProtocol().send(new CM_OpenMainBox());
    ask(1);
    // A late answer to CM_Reconnect opens a gap in which the link is up but the player is not yet
    // accepted. The second request and the beat fall into it.
    testGame.world.game.trouble.delayMs = 50;
    await vi.waitFor(() => expect(heard()).toEqual(back));
    ask(2);
    login().heartBeat();
    await vi.waitFor(() => expect(login().reconnectView.parent).toBeNull());
    await pass(1000);
    // Both function requests arrive, one from before the new link and one from the gap.
    // CM_OpenMainBox and the beat do not.
    expect(heard()).toEqual(['CM_FunctionReq', 'CM_FunctionReq']);
  });

  it('comes back ten times in a row', async () => {
    await enter();
    for (let i = 0; i < 10; i++) {
      await cut();
      ask(i);
      await pass(4000);
    }
    expect(asked()).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9]);
    // Ten cuts that each end well must not add up to the ten failed tries that end the game.
    expect(testGame.prompts).toEqual([]);
  });

  it('does not lose the hero that a new player has chosen', async () => {
    await enter();
    const { trouble } = testGame.world.game;
    const soul = () => testGame.world.game.players.online()[0]?.state.profile.soul;
    // The choice goes out but gets no answer before the line breaks.
    trouble.isSilent = true;
    GameLogin.ins.dezarId = 2;
    PlayerControl.ins.createRoleDezar();
    await pass(250);
    trouble.isSilent = false;
    await cut();
    await pass(4000);
    expect(soul()).toBe(2);
    await cut();
    await pass(4000);
    // Once before the first cut and once after it. The second cut must not send a third, since the
    // choice stands by then.
    expect(testGame.world.game.requests(CM_SelectDeZar)).toHaveLength(2);
  });

  it('tells callers when it is whole again', async () => {
    await enter();
    const calls: unknown[] = [];
    const note = (value: unknown) => calls.push(value);
    expect(login().checkConnect(Handler.create(null, note))).toBe(true);
    await cut();
    const broken = Handler.create(null, () => {
      throw new Error('broken');
    });
    const fault = vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {});
    expect(login().checkConnect(broken)).toBe(false);
    // Registered after the broken handler, so it runs only if the error does not stop the others.
    login().checkConnect(Handler.create(null, note));
    await pass(1000);
    // False came from the whole link at once, true after the wait for a new one.
    expect(calls).toEqual([false, true]);
    expect(fault).toHaveBeenCalledTimes(1);
  });

  it('ends the game only after ten tries, with one prompt', async () => {
    await enter();
    testGame.world.game.trouble.isDown = true;
    await cut();
    await pass(26_000);
    // The first link and nine tries: at 3 seconds apart they fall at 0, 3 and so on to 24, and the
    // tenth is due at 27.
    expect(testGame.links).toHaveLength(10);
    expect(testGame.prompts).toEqual([]);
    await pass(60_000);
    // The eleventh link is the tenth try. The dialog of testGame closes at once, which leads to
    // the one restart.
    expect([testGame.links.length, testGame.prompts, testGame.restarts]).toEqual([11, ['11789'], 1]);
  });
});

describe('a server', () => {
  it('that falls silent is left 12 seconds after its last answer', async () => {
    await enter();
    // A beat is answered in this time, so the 12 seconds must count from that answer and not from
    // the login.
    await pass(5000);
    const { trouble } = testGame.world.game;
    trouble.isSilent = true;
    await pass(11_500);
    expect(testGame.links).toHaveLength(1);
    await pass(1000);
    expect(testGame.links).toHaveLength(2);
    // It takes the new link and says nothing there either.
    await pass(20_000);
    expect(testGame.links.length).toBeGreaterThan(2);
    trouble.isSilent = false;
    await pass(20_000);
    heard();
    await pass(10_000);
    // Two beats in 10 seconds: the links given up have left no beat of their own running.
    expect(heard()).toEqual(['CM_Heartbeat', 'CM_Heartbeat']);
    expect(testGame.prompts).toEqual([]);
  });

  it('that closes every new link is asked every 3 seconds', async () => {
    await enter();
    const { game } = testGame.world;
    // Without an answer no try can succeed between two cuts, which would start the pacing afresh.
    game.trouble.isSilent = true;
    // 38 steps of 250 ms are 9.5 seconds, with tries at 0, 3, 6 and 9: four new links besides the
    // first.
    for (let i = 0; i < 38; i++) {
      game.cutAll();
      await pass(250);
    }
    expect(testGame.links).toHaveLength(5);
    game.trouble.isSilent = false;
    await pass(4000);
    expect(login().connecter?.isLive).toBe(true);
  });

  it('that is not there at the start gets one prompt, and is not entered again by itself', async () => {
    keepServerSwitch({ serverId: 1 });
    testGame.world.game.trouble.isDown = true;
    new GameStart().init();
    await pass(60_000);
    expect([testGame.links.length, testGame.prompts.length, testGame.restarts]).toEqual([1, 1, 1]);
    // The stored choice of server must be gone, or the restarted page would enter with it again.
    expect(LocalStorage.getItem('select_server')).toBeNull();
  });

  it('that never answers the login gets one prompt', async () => {
    testGame.world.game.trouble.isSilent = true;
    new GameStart().init();
    // The login has the same limit of 12 seconds: no prompt at 11.5, one at 13.
    await pass(11_500);
    expect(testGame.prompts).toEqual([]);
    await pass(1500);
    expect([testGame.prompts, testGame.restarts]).toEqual([[LangControl.getI18(20028)], 1]);
  });

  it.each([
    [1, '11789'],
    [19, '11786'],
  ])('that refuses the key with code %i gets one prompt and no further try', async (code, text) => {
    await enter();
    testGame.world.game.trouble.reconnectCode = code;
    await cut();
    await pass(60_000);
    // The second link is the one that carried the refused key; a full minute brings no third.
    expect([testGame.links.length, testGame.prompts, testGame.restarts]).toEqual([2, [text], 1]);
  });

  it('may replace the key at any time, and the client keeps it to itself', async () => {
    await enter();
    const key = login().reconnectSign;
    await cut();
    await pass(10_000);
    expect(login().reconnectSign).not.toBe(key);
    await cut();
    // This second return works only if the client now offers the replaced key.
    await pass(10_000);
    expect(testGame.prompts).toEqual([]);
    expect(login().connecter?.isLive).toBe(true);
    // The start of each test puts spies on these four, so whatever the client printed can be read
    // back.
    const printed = [console.log, console.info, console.warn, console.error].flatMap(
      (print) => vi.mocked(print).mock.calls,
    );
    expect(JSON.stringify(printed)).not.toContain(login().reconnectSign);
  });

  it('that has let the player in elsewhere is not asked again', async () => {
    await enter();
    const other = await TestClient.play(testGame.world.url, 'ann');
    await pass(60_000);
    // A new link would throw the other client out in turn, so the first one stays the only one.
    expect([testGame.links.length, testGame.prompts]).toEqual([1, ['11793']]);
    expect(other.isClosed).toBe(false);
  });

  it.each([
    [10, LangControl.getI18(20038)],
    [16, '11790'],
  ])('that refuses the login with code %i says why, once, and is not entered again by itself', async (code, text) => {
    keepServerSwitch({ serverId: 1 });
    testGame.world.game.trouble.loginCode = code;
    new GameStart().init();
    await pass(20_000);
    expect([testGame.links.length, testGame.prompts]).toEqual([1, [text]]);
    expect(LocalStorage.getItem('select_server')).toBeNull();
  });
});

describe('a hidden page', () => {
  it('keeps its link on a desktop, though its timers run once a minute', async () => {
    await enter();
    show(false);
    // The second argument makes the clock leap a whole minute at once, as a browser does to the
    // timers of a hidden page. Such a leap exceeds the 12 seconds of silence, yet must not count
    // as a dead link.
    for (let minute = 0; minute < 5; minute++) await pass(60_000, 60_000);
    show(true);
    await pass(10_000);
    expect(heard()).not.toContain('CM_CutOut');
    expect([testGame.links.length, testGame.prompts]).toEqual([1, []]);
  });

  it('tells the server on a phone, and checks the link on its return', async () => {
    await enter();
    Browser.isMobile = true;
    heard();
    show(false);
    await pass(250);
    show(true);
    await pass(1250);
    expect(heard()).toEqual(['CM_CutOut', 'CM_CutIn', 'CM_Heartbeat']);
    // No time passes between these three, so the short return is over before CM_CutIn goes out.
    show(false);
    show(true);
    show(false);
    await pass(2000);
    expect(heard().filter((name) => name !== 'CM_Heartbeat')).toEqual(['CM_CutOut', 'CM_CutOut']);
  });

  it('finds out within 5 seconds that its link has died meanwhile', async () => {
    await enter();
    Browser.isMobile = true;
    show(false);
    testGame.world.game.trouble.isSilent = true;
    // One leap of ten minutes, like a phone that slept.
    await pass(600_000, 600_000);
    show(true);
    // Room for the beat that follows the return by about a second, and for 5 seconds of waiting on
    // its answer.
    await pass(6500);
    expect(testGame.links).toHaveLength(2);
  });

  it('waits for its return with a new link', async () => {
    await enter();
    Browser.isMobile = true;
    show(false);
    await pass(250);
    await cut();
    heard();
    await pass(60_000);
    expect(testGame.links).toHaveLength(1);
    show(true);
    await pass(500);
    // CM_CutIn does not wait for the key to be accepted, unlike the function requests.
    expect(heard()).toEqual(['CM_CutIn', 'CM_Reconnect']);
  });

  it('keeps trying when the network comes back later than the player', async () => {
    await enter();
    Browser.isMobile = true;
    show(false);
    const { trouble } = testGame.world.game;
    trouble.isDown = true;
    await cut();
    show(true);
    // Tries at about 0 and 3 seconds fail; the one at 6 falls into the 2 seconds after the network
    // is back.
    await pass(5000);
    trouble.isDown = false;
    heard();
    await pass(2000);
    expect(heard()).toEqual(['CM_CutIn', 'CM_Reconnect']);
  });

  it('tries its first link again that has ended meanwhile', async () => {
    Browser.isMobile = true;
    new GameStart().init();
    show(false);
    // Ends the link from the client's side before any login was sent.
    login().connecter?.event('close');
    await pass(60_000);
    expect([heard(), testGame.links.length]).toEqual([[], 1]);
    show(true);
    await pass(500);
    // There is no player to reconnect yet, so the full login is sent.
    expect(heard()).toContain('CM_Login');
  });

  it('starts anew after half a day away', async () => {
    await enter();
    Browser.isMobile = true;
    show(false);
    await cut();
    await pass(13 * 3_600_000, 13 * 3_600_000);
    show(true);
    // No time passes after the return: the absence alone decides, without a new try.
    expect([testGame.links.length, testGame.prompts]).toEqual([1, ['11789']]);
  });
});
