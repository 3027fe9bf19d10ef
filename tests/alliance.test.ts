/*
 * Plays the life of an alliance in real game clients that share one world: founding, applying,
 * chatting and being sent away. The helper `takeIn` brings bob from his application to the hall,
 * and `kick` moves the clock to a new season before it sends him away. Both run twice, the second
 * time with bob's link cut. Since two clients and a server work side by side, most steps wait for
 * a text or a badge before the next one begins.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import type { BadgeMgr } from 'com/badge/BadgeMgr';
import { CM_KickOutMember } from 'com/zkProtocol/alliance';
import { SM_Chat } from 'com/zkProtocol/chat';
import { expect, it } from 'vitest';
import { ALLIANCE_FUNCTION } from 'world/features/alliance/content';
import { PHASE_MS, phases } from 'world/features/allianceCompetition/league';
import { only, TestPlayer } from 'world/game/testServer';
import type { Holding } from './client';
import { type Visit, visit } from './visit';

declare const com: Holding<'badge.BadgeMgr', typeof BadgeMgr>;

const patience = { timeout: 30_000 };
const SEASON_MS = phases.length * PHASE_MS;

/**
 * The function runs inside the page, where `com` is the game's global. It cannot see variables of
 * the test, so the badge goes in as an argument.
 */
function isLit({ client }: Visit, badge: number) {
  return client.page.evaluate((name) => com.badge.BadgeMgr.ins.getStateByBadgeName(name), badge);
}

async function takeIn(leader: Visit, applicant: Visit) {
  await applicant.open(ALLIANCE_FUNCTION);
  await applicant.sees('Sunrise Owls');
  // The list of an earlier visit shows until the new one has come.
  await expect.poll(() => applicant.texts(), patience).not.toContain('Applied');
  await applicant.tap('Apply', 'Sunrise Owls');
  await applicant.sees('Applied');
  await expect.poll(() => isLit(leader, BadgeEnum.AllianceApply), patience).toBe(true);
  await leader.tap('Applications');
  await leader.tap('Accept', 'bob');
  await applicant.sees('Hall');
  await leader.close();
}

/** Sends away a member who has the hall and the events open, while the competition takes enrolments. */
async function kick(leader: Visit, member: Visit) {
  // The rest of the present season. Rounding up to whole seconds makes sure the clock does not
  // stop just short of the new one: 1500 ms left become 2 s.
  const untilNextSeason = SEASON_MS - (leader.world.game.now % SEASON_MS);
  await leader.run(`time +${Math.ceil(untilNextSeason / 1000)}s`);
  await member.tap('Events');
  await member.sees('Alliance Events');
  // Both badges must be lit before the kick, otherwise the dark one afterwards would prove
  // nothing.
  for (const badge of [BadgeEnum.AllianceGvgApply, BadgeEnum.Alliance]) {
    await expect.poll(() => isLit(member, badge), patience).toBe(true);
  }
  await leader.tap('Kick', 'bob');
  await leader.tap('OK');
  await expect.poll(() => member.texts(), patience).not.toContain('Alliance Events');
  await expect.poll(() => member.texts(), patience).not.toContain('Hall');
  await expect.poll(() => isLit(member, BadgeEnum.Alliance), patience).toBe(false);
}

it('lets one player found an alliance, take in another, chat with him alone and send him away', async () => {
  await visit({ language: 'en', commands: ['level 8'] }, async (ann) => {
    const bob = await ann.join('bob', 'level 8');
    const outsider = new TestPlayer(ann.world.game, 'cy');
    outsider.type('level 8');
    outsider.type('alliance');

    await ann.open(ALLIANCE_FUNCTION);
    await ann.tap('Create');
    await ann.tap('Off');
    await ann.type('Its name', 'Sunrise');
    await ann.tap('Found');
    await ann.sees('That name is taken');
    // Typed into the field that still holds the refused name, so the two parts make "Sunrise
    // Owls", which `takeIn` looks for.
    await ann.type('Sunrise', ' Owls');
    await ann.tap('Found');
    await ann.tap('Members');

    await takeIn(ann, bob);

    await ann.tap('Hall');
    await ann.close();
    await ann.tap('Tap to chat');
    await ann.tap('Alliance', 'Private');
    await ann.type('Say something', 'hoot');
    await ann.tap('Send');
    await bob.sees('hoot');
    // Asked after bob has the message, so the server has already sent it out and silence here
    // means something.
    expect(only(SM_Chat, outsider.heard())).toEqual([]);
    outsider.player.link = null;

    await ann.close();
    await ann.open(ALLIANCE_FUNCTION);
    await ann.tap('Members');
    await kick(ann, bob);

    // This time he learns of it only when his link is back.
    await takeIn(ann, bob);
    ann.world.game.on(CM_KickOutMember, (_, __, usual) => {
      // The link goes before the usual work, so the news of the kick cannot reach bob. His client
      // has to find out when it connects again.
      bob.player.link?.cut();
      usual();
    });
    await kick(ann, bob);
  });
}, 180_000);
