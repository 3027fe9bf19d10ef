import * as wire from 'com/zkProtocol/alliance';
import { expect, it } from 'vitest';
import { toLong } from '../../game/make';
import { noticesIn, TestPlayer, testServer } from '../../game/testServer';
import { allAlliances, needAlliance, Post, postOf } from './alliances';
import { refusals } from './content';

it('lets only higher posts manage, hands over when the leader leaves, and dissolves with the last member', () => {
  const game = testServer();
  const [ann, bob, cy] = ['ann', 'bob', 'cy'].map((name) => new TestPlayer(game, name));
  const idOf = ({ player }: TestPlayer) => toLong(player.state.id);
  ann.ask(wire.CM_CreateAlliance, { allianceName: 'Owls', notice: '', declaration: '', directJoin: true });
  const owls = needAlliance(ann.player);
  for (const member of [bob, cy]) member.ask(wire.CM_ApplyForJoinAlliance, { allianceIds: [toLong(owls.id)] });
  ann.ask(wire.CM_ChangePlayerPosition, { targetPlayerId: idOf(cy), newPosition: Post.DEPUTY });

  const refused = [
    bob.ask(wire.CM_AlterNotice, { type: 1, notice: 'Mine' }),
    bob.ask(wire.CM_KickOutMember, { targetId: idOf(cy) }),
    cy.ask(wire.CM_KickOutMember, { targetId: idOf(ann) }),
    cy.ask(wire.CM_ChangePlayerPosition, { targetPlayerId: idOf(bob), newPosition: Post.LEADER }),
    cy.ask(wire.CM_TransferLeader, { targetId: idOf(bob) }),
  ];
  expect(refused.map(noticesIn)).toEqual(refused.map(() => [refusals.noRight]));

  ann.ask(wire.CM_ExitAlliance);
  expect([ann, bob, cy].map(({ player }) => postOf(player))).toEqual([0, Post.MEMBER, Post.LEADER]);
  for (const member of [cy, bob]) member.ask(wire.CM_ExitAlliance);
  expect(allAlliances(game)).not.toContain(owls);
});
