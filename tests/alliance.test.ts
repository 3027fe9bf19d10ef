import type { BadgeMgr } from 'com/badge/BadgeMgr';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { SM_Chat } from 'com/zkProtocol/chat';
import { expect, it } from 'vitest';
import { ALLIANCE_FUNCTION } from 'world/features/alliance/content';
import { only, TestPlayer } from 'world/game/testServer';
import type { Holding } from './client';
import { visit } from './visit';

declare const com: Holding<'badge.BadgeMgr', typeof BadgeMgr>;

it('lets one player found an alliance and take in another, and keeps their chat between them', async () => {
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
    await ann.type('Its name', 'Owls');
    await ann.tap('Found');
    await ann.tap('Members');

    await bob.open(ALLIANCE_FUNCTION);
    await bob.tap('Apply', 'Owls');
    await bob.sees('Applied');
    await ann.client.until((badge) => com.badge.BadgeMgr.ins.getStateByBadgeName(badge), BadgeEnum.AllianceApply);
    await ann.tap('Applications');
    await ann.tap('Accept', 'bob');
    await bob.sees('Hall');

    await ann.close();
    await ann.tap('Hall');
    await ann.close();
    await ann.tap('Tap to chat');
    await ann.tap('Alliance', 'Private');
    await ann.type('Say something', 'hoot');
    await ann.tap('Send');
    await bob.sees('hoot');
    expect(only(SM_Chat, outsider.heard())).toEqual([]);
    outsider.player.link = null;
  });
});
