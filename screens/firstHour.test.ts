/*
 * Plays the opening of the game as a new player would: it follows the guide of each main task,
 * does one try at its goal and opens boxes in between to grow stronger. On the way it collects the
 * texts it sees and the placeholder screens it meets, and the test checks both collections at the
 * end. Progress comes only through taps and the passing of game time. Each step finishes by
 * returning to the main screen, from which the next one starts.
 */
import { BaseBox } from 'com/f1/ui/BaseBox';
import { isInReach } from 'com/game/guide/control/reach';
import { GuideModel } from 'com/game/guide/model/GuideModel';
import { type TaskData, taskStatus } from 'com/game/task/model/TaskData';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { type Node, stage, TouchManager } from 'engine';
import { type Play, play } from 'tests/play';
import { expect, test } from 'vitest';
import { anchors } from 'world/features/guide/content';
import type { Goal } from 'world/features/task/content';
import { finishFight, leaveResult } from './battle/testFights';
import type { NewBoxUpgradePanel } from './box/NewBoxUpgradePanel';
import { onScreen } from './kit/testBoard';
import { FeatureScreen } from './plain/FeatureScreen';

const BAG = 39002;
const LAST_LEVEL = 21;
const MOST_TRIES = 150;

/** A player who does what his main task says, at the place that its guide leads him to. */
class Newcomer {
  readonly read = new Set<string>();
  readonly placeholders = new Set<string>();
  /**
   * What is open at this moment counts as home and is never closed by goHome, so a Newcomer must
   * be made before any other screen opens.
   */
  private readonly mainScreen = new Set(openScreens());

  constructor(private readonly game: Play) {}

  /** One try at each goal, once the guide has been followed. */
  private readonly works: Partial<Record<Goal, () => Promise<unknown>>> = {
    BOX_LEVEL: () => this.raiseBox(),
    ROAD: () => this.fight('Challenge', 'Fight'),
    BOSSES_BEATEN: () => this.fight('Challenge'),
    ENDLESS_TOWER: () => this.fight('Challenge'),
    ENHANCE: async () => {
      await this.game.open(BAG);
      await this.tap('Enhance', 'Enhance All');
    },
    ARENA_HISTORY_WIN: async () => {
      await this.tap('Champion', 'Fight', 'Challenge');
      await this.game.until(() => this.game.isOpen('ArenaNewFightResult'));
      await this.tap('OK');
    },
    IN_ALLIANCE: () => this.tap('Join any'),
    REBIRTH_LEVEL: () => this.askForPromotion(),
    WING_LEVEL: () => this.tap('Refine'),
    RECRUIT_GUARD: () => this.tap('Recruit', 'Invite'),
    OPEN_RUNE: () => this.tap('Open', 'Open'),
    ELITE_LEVEL_UP: () => this.tap('Activate'),
    TALENTS_OWNED: () => this.tap('Talents', 'Draw', 'Free'),
    BEAST_TIDE: () => this.fight('Beast Tide', 'Challenge'),
    ELEMENTS_OWNED: () => this.tap('Unlock'),
    RELIC_DRAWS: () => this.tap('Relics', 'Search', 'Draw'),
  };

  /**
   * Repeats guide, work and box until the task is no longer running. A goal without an entry in
   * the table is left to the boxes alone, and more than 150 tries count as being stuck.
   */
  async finish(task: TaskData) {
    const work = this.works[task.cfg.task[0].type as Goal];
    for (let tries = 0; task.status === taskStatus.running; tries++) {
      if (tries > MOST_TRIES) throw new Error('it never ends');
      if (work) {
        // The guide's anchors are tapped in their order, as they open the screen on which the
        // work's own taps find their buttons.
        for (const anchor of task.cfg.guides) await this.tapAnchor(anchor);
        await work();
        await this.goHome();
        // For the world's second, in which it looks at the tasks.
        await this.game.pass(1000);
      }
      // The work may have met the goal already. If not, a box gives new equipment before the next
      // try.
      if (task.status === taskStatus.running) await this.openBox();
    }
    // Only a task that has stopped running gets here; the caller reads the main task anew
    // afterwards.
    await this.tapAnchor(anchors.taskBar);
    await this.goHome();
  }

  async openBox() {
    const { game } = this;
    const boxes = TreasureBoxControl.ins;
    // One tap need not bring up the comparison, so it is repeated, with a second for the box to
    // open.
    while (!boxes.compareViewIsOpen()) {
      await this.tapAnchor(anchors.box);
      await game.pass(1000);
    }
    while (boxes.compareViewIsOpen()) {
      // Equips whenever that button can be reached and sells otherwise. The loop goes on because
      // the view may stay open after one choice.
      await this.tapAnchor(this.canTap(anchors.equip) ? anchors.equip : anchors.sell);
      if (game.texts().includes('Confirm')) await this.tap('Confirm');
      await game.pass(400);
    }
    await this.goHome();
  }

  private async raiseBox() {
    const { levelUpEnd } = this.game.player.state.box;
    const { raiseButton } = this.game.screen<NewBoxUpgradePanel>('NewBoxUpgradePanel');
    // A rise under way is waited out by passing exactly the time that is left. With a disabled
    // button nothing happens, and the caller's loop goes on opening boxes.
    if (levelUpEnd) await this.game.pass(levelUpEnd - this.game.world.game.now);
    else if (!raiseButton.disabled) await this.tap(raiseButton.label);
  }

  private async fight(...texts: string[]) {
    await this.tap(...texts);
    await finishFight(this.game);
    // The result screen is read before it is left, or its texts would escape the check.
    this.look();
    await leaveResult(this.game);
  }

  private async askForPromotion() {
    // Buttons appear in the board's text as labels in brackets, which tells them from the same
    // word in a sentence.
    const offers = (label: string) => onScreen('MiracleManualMainPanel').text.includes(`[${label}]`);
    // Claims all that is ready first, since the offer to promote is looked at only afterwards.
    while (offers('Claim')) await this.tap('Claim');
    if (offers('Promote')) await this.tap('Promote', 'OK');
  }

  private async tap(...texts: string[]) {
    for (const text of texts) {
      this.look();
      await this.game.tap(text);
    }
  }

  /**
   * An anchor may have no node yet, or one that is out of reach; neither can be tapped.
   */
  private canTap(anchor: number): boolean {
    const target = GuideModel.ins.getCtor(anchor);
    return Boolean(target && isInReach(target));
  }

  private async tapAnchor(anchor: number) {
    await this.game
      .until(() => this.canTap(anchor), 5000)
      .catch(() => {
        // Replaces the plain timeout with the anchor and the names of the open screens, which
        // shows where the player got stuck.
        throw new Error(`the guide cannot point at ${anchor}: ${openScreens().map(({ debugName }) => debugName)}`);
      });
    this.look();
    const path: Node[] = [];
    // Collects the target and all its parents, so that the three events travel up as they would
    // from a real touch. The node is looked up after the wait, when it is known to exist.
    for (let node: Node | null | undefined = GuideModel.ins.getCtor(anchor); node; node = node.parent) path.push(node);
    for (const type of ['mousedown', 'mouseup', 'click']) TouchManager.ins.sendEvents(path, type, 0);
    await this.game.settle();
  }

  private async goHome() {
    // Asked anew at the time of closing. The list is reversed so that screens found last, which
    // lie further up, close first.
    const strangers = () => openScreens().filter((screen) => !this.mainScreen.has(screen));
    this.look();
    for (const screen of strangers().reverse()) screen.close();
    await this.game.settle();
  }

  /**
   * Called before taps and before screens close, because texts that vanish in between could not be
   * collected later.
   */
  private look() {
    for (const text of this.game.texts()) this.read.add(text);
    for (const screen of openScreens()) if (screen instanceof FeatureScreen) this.placeholders.add(screen.debugName);
  }
}

/**
 * Stops at an open box and does not look inside it, so boxes nested in a screen are not listed. A
 * closed one is passed through to its children.
 */
function openScreens(root: Node = stage): BaseBox[] {
  return root instanceof BaseBox && root.isOpen ? [root] : root._children.flatMap((child) => openScreens(child));
}

test('the main tasks lead a new player past level 20, in English and without a placeholder', async () => {
  const game = await play({ language: 'en' });
  const newcomer = new Newcomer(game);
  const { growth } = game.player.state;
  while (growth.rebirth < 2) {
    // Read again in each round, since finishing a task puts another in its place.
    const task = TaskModel.ins.mainTask as TaskData;
    await newcomer.finish(task).catch((cause) => {
      // Keeps the original error as the cause and adds the task, the last three screens opened and
      // the visible texts.
      throw new Error(`stuck at task ${task.taskId}: ${game.opened.slice(-3)}: ${game.texts().join(' | ')}`, { cause });
    });
  }
  // Once the second rebirth is reached, boxes alone must carry the player to level 21.
  while (growth.level < LAST_LEVEL) await newcomer.openBox();

  // A Chinese character in any text that was read means that a translation was not applied.
  // Comparing with an empty list makes a failure print the texts themselves.
  expect([...newcomer.read].filter((text) => /\p{Script=Han}/u.test(text))).toEqual([]);
  expect([...newcomer.placeholders]).toEqual([]);
});
