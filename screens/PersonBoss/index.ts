/*
 * Lists the personal boss maps under the number of sweeps left. bossRow sorts each map into one of
 * four states by comparing it with the highest map passed: passed, open to a sweep, next to be
 * challenged, or still out of reach. This depends on map ids rising in the order in which the maps
 * are beaten.
 */
import type { MAPRESOURCE } from 'ResourceSystem/csv';
import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import { UserObj } from 'com/game/model/UserObj';
import { PersonBossControl } from 'com/game/PersonBoss/control/PersonBossControl';
import { BOSS_MAP_TYPE, PersonBossModel } from 'com/game/PersonBoss/model/PersonBossModel';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { mapRow, passed } from '../battle/foes';
import { board, levelText, type Row, type Screens, say } from '../kit';

const PersonBossPagePanel = board(({ watch }) => ({
  title: say('个人首领', 'Personal Boss'),
  lines: [
    {
      label: say('今日扫荡次数', 'Sweeps left today'),
      value: watch(PersonBossModel.ins, 'BOSS_ENTER_INFO').getSweepTime(),
    },
  ],
  rows: MapresourceCfgObj.ins.getMapsByType(BOSS_MAP_TYPE).map(bossRow),
}));

function bossRow(map: MAPRESOURCE): Row {
  const control = PersonBossControl.ins;
  const { model } = control;
  const row = mapRow(map, map.name);
  if (map.id < model.passMaxMapId) return { ...row, ...passed() };
  // Sweeps are offered on the highest passed map alone. With none left the button stays, disabled.
  if (map.id === model.passMaxMapId) {
    const enabled = model.getSweepTime() > 0;
    const tap = () => control.openSweepPanel(map);
    return { ...row, button: { label: say('扫荡', 'Sweep'), quiet: true, enabled, dot: model.isSweepFree(), tap } };
  }
  // The first entry condition that the player fails; undefined when all are met.
  const missing = TableWordIndex.ins
    .parseConfigCondition(UserObj.ins.playerInfo, map.enterConditionDefs)
    .find(({ enough }) => !enough);
  // Compares objects, not ids, so getNextMap must return the very row that the table lists. A map
  // that is merely not next is dimmed without a level.
  if (missing || map !== model.getNextMap()) return { ...row, dim: true, value: missing && levelText(missing.value) };
  // The request names no map, which is why just the next map may carry this button.
  const tap = () => control.protocol.reqPersonalBossChallenge();
  return { ...row, chosen: true, button: { label: say('挑战', 'Challenge'), dot: control.isChallengeRed(), tap } };
}

export default { 'sub.personBoss.views.PersonBossPagePanel': PersonBossPagePanel } satisfies Screens;
