/*
 * Lists the rides and lets the player unlock, level, mount and dismount them. The rows are made
 * from config joined with the player's state in HorseModel, and the taps send requests through
 * HorseControl, whose change event is watched for the result.
 */
import type { CHITAGUARDRESOURCE } from 'ResourceSystem/csv';
import { ChitaGuardLevelResourceCfgObj } from 'ResourceSystem/data/ChitaGuardLevelResourceCfgObj';
import { ChitaGuardResourceCfgObj } from 'ResourceSystem/data/ChitaGuardResourceCfgObj';
import { rowsOf } from 'ResourceSystem/data/rows';
import { HorseControl } from 'com/game/horse/HorseControl';
import { HorseModel } from 'com/game/horse/HorseModel';
import { attrText, board, type Row, type Screens, say } from '../kit';

const HorseMainPanel = board(({ watch }) => {
  watch(HorseControl.ins, 'ON_HORSE_INFO_CHANGE');
  return { title: say('骑行', 'Rides'), rows: rowsOf(ChitaGuardResourceCfgObj.ins.map).map(rideRow) };
});

function rideRow({ id, name }: CHITAGUARDRESOURCE): Row {
  const { protocol } = HorseControl.ins;
  const model = HorseModel.ins;
  const level = model.getHorseLevel(id);
  // The level row must exist for a locked ride too, since its icon, quality, attributes and pace
  // are shown before it is owned.
  const row = ChitaGuardLevelResourceCfgObj.ins.getCfg(id, level)!;
  const [isOwned, isRidden] = [model.isActive(id), model.getHorseId() === id];
  // Without costs for a next level, an owned ride has no Level up button.
  const [costs, dot, skills] = [model.getNextCost(id), model.getIsShowRedPoint(id), model.getSkillStr(id, level)];
  // The buttons follow the state: a locked ride has Unlock, an owned one Level up and Ride, and
  // the ridden one Dismount instead of Ride. The level's name is added once the ride is owned.
  return {
    name: isOwned ? `${name} ${row.levelName}` : name,
    icon: `art/res/head/${row.headIcon}_2.png`,
    quality: row.quality,
    note: `${attrText(row.attr)}  ${say('移速', 'Pace')} ${row.speed}`,
    lines: [skills && { html: skills }],
    chosen: isRidden,
    costs,
    buttons: [
      !isOwned && { label: say('解锁', 'Unlock'), dot, tap: () => protocol.cmChitaActivation(id) },
      isOwned &&
        costs && { label: say('升级', 'Level up'), dot, repeats: true, tap: () => protocol.cmChitaLevelup(id) },
      isOwned && !isRidden && { label: say('骑乘', 'Ride'), quiet: true, tap: () => protocol.cmChitaOnRide(id) },
      isRidden && { label: say('下马', 'Dismount'), quiet: true, tap: () => protocol.cmChitaUnRide() },
    ],
  };
}

export default { 'sub.horse.view.HorseMainPanel': HorseMainPanel } satisfies Screens;
