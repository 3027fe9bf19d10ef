/*
 * Checks that putting on a piece changes the server's battle score by exactly what the client's
 * `EquipUtil` announced beforehand. One player puts on 300 found pieces in turn, while spies let
 * the client's equipment model read that player's state. In each round the promise and the old
 * score are taken first, and only then is the piece worn.
 */
import { EquipUtil } from 'com/game/equip/EquipUtil';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import { quiet } from 'tests/tools/quiet';
import { afterEach, expect, it, vi } from 'vitest';
import { collectTables } from '../../content/build';
import { useTables } from '../../content/useTables';
import { GameServer } from '../../game/GameServer';
import type { Player } from '../../game/Player';
import { seeded } from '../../game/random';
import { Tables } from '../../game/tables';
import { Signs } from '../../login/signs';
import { findPiece, type Piece } from '../box/rules';
import { toEquipment } from '../equip/server';
import { attributeContainer, scoreOf } from './server';

/**
 * Server and client work from this same source, so a difference can only come from how they count.
 */
const source = collectTables();
const tables = new Tables(source);

// The spies sit on the shared `EquipModel.ins` and would otherwise outlast the test.
afterEach(() => {
  vi.restoreAllMocks();
});

/** The slots as the client knows them. */
function wornSlots({ state }: Player): EquipmentObj[] {
  return Object.values(state.equipment.worn).map((piece) => {
    const awakeLevel = state.awakening[piece.slot] ?? 0;
    return { equipType: piece.slot, awakeLevel, equipment: toEquipment(tables, piece) } as EquipmentObj;
  });
}

it('changes by what the client has promised, whatever piece is put on', () => {
  // A fixed seed gives the same pieces in each run, so a failing round can be repeated.
  const random = seeded(11);
  quiet('log');
  useTables(source);
  const identity = { account: 'ann', server: 1, name: 'Ann', job: 1001, sex: 1 };
  const player = new GameServer({ tables, signs: new Signs() }).players.create(identity);
  // The spies read this variable when called, so a new array in each round reaches them.
  let slots: EquipmentObj[] = [];
  vi.spyOn(EquipModel.ins, 'equipmentObjs', 'get').mockImplementation(() => slots);
  vi.spyOn(EquipModel.ins, 'getEquipmentObj').mockImplementation((slot) => {
    return slots.find(({ equipType }) => equipType === slot) ?? null;
  });
  const { equipment, awakening, growth } = player.state;
  for (let id = 1; id <= 300; id++) {
    // Level 1 up to id 19, 2 from id 20, and 16 at id 300.
    growth.level = 1 + Math.floor(id / 20);
    const boxLevel = 1 + Math.floor(random() * 5);
    const piece: Piece = { id, ...findPiece(tables, random, { boxLevel, playerLevel: growth.level, filled: [] }) };
    const worn = equipment.worn[piece.slot];
    // Awakening levels run from 0 to 3. They have to be set before the slots and the old score are
    // taken, or the comparison would include their change.
    if (worn) awakening[piece.slot] = Math.floor(random() * 4);
    slots = wornSlots(player);
    const origin = attributeContainer(player).originAttribute;
    const before = scoreOf(player);
    const [old, offered] = [worn && toEquipment(tables, worn), toEquipment(tables, piece)];
    const promised = EquipUtil.getChangeBattleScore(old, offered, null, origin, growth.level);
    equipment.worn[piece.slot] = piece;
    // The id stands on both sides so that a failure shows its round.
    expect([id, scoreOf(player) - before]).toEqual([id, promised]);
  }
});
