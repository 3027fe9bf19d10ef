/*
 * Turns saved client settings into a page of switches and choices for the automatic opening of
 * runes. Each row reads its setting while the page is built, and its button saves the new value
 * straight away, so the page keeps no state of its own and shows a change only when it is built
 * again.
 */
import { AttrConst } from 'com/game/attr/AttrConst';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { RuneCfgObj } from 'com/game/rune/model/RuneCfgObj';
import { RuneModel } from 'com/game/rune/model/RuneModel';
import { type Page, type Row, say, toggle } from '../kit';

/** What the automatic mode stops for. */
export function conditionsPage(): Page {
  const model = RuneModel.ins;
  const qualities = model.runeQualityConfig.map(({ label }) => label);
  const joins = [say('满足其一', 'Either'), say('同时满足', 'Both')];
  return {
    rows: [
      cycle(say('品质', 'Quality'), ClientSettingId.RUNE_COND, qualities),
      onOff(say('评分更高', 'Higher score'), ClientSettingId.RUNE_COND3),
      cycle(say('评分与其他条件', 'Score and the rest'), ClientSettingId.RUNE_COND8, joins),
      onOff(say('指定属性', 'Chosen attributes'), ClientSettingId.RUNE_COND1),
      cycle(
        say('战斗属性', 'Battle attribute'),
        ClientSettingId.RUNE_COND5,
        model.getAttrNameLisByType(AttrConst.KIND_BATTLE),
      ),
      cycle(
        say('抗性', 'Resistance'),
        ClientSettingId.RUNE_COND6,
        model.getAttrNameLisByType(AttrConst.KIND_BATTLE_RESIS),
      ),
      onOff(say('指定套装', 'Chosen suit'), ClientSettingId.RUNE_COND2),
      cycle(say('套装', 'Suit'), ClientSettingId.RUNE_COND7, RuneCfgObj.ins.getSuitNames()),
      onOff(say('后台加速', 'Faster while away'), ClientSettingId.RUNE_COND4),
    ],
  };
}

/**
 * Any value above 0 counts as on; a tap saves 1 or 0.
 */
function onOff(name: string, setting: number): Row {
  return toggle(name, ClientSettingId.getValue(setting) > 0, (isOn) => {
    ClientSettingId.saveSetting([setting, Number(isOn)]);
  });
}

/**
 * The setting holds the index of the chosen label, so reordering a list changes what a saved
 * choice means. With three labels, a tap on the last one saves (2 + 1) % 3 = 0 and starts over.
 */
function cycle(name: string, setting: number, labels: readonly string[]): Row {
  const chosen = ClientSettingId.getValue(setting);
  const tap = () => ClientSettingId.saveSetting([setting, (chosen + 1) % labels.length]);
  return { name, note: labels[chosen], button: { label: say('切换', 'Change'), quiet: true, tap } };
}
