import { SoulLoopIntimacyCfg } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyCfg';
import { SoulLoopIntimacyModel } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyModel';
import { SoulLoopIntimacyProtocol } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyProtocol';
import { SoulLoopIntimacyRed } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyRed';
import { costs, dialog, type Screens, say } from '../kit';

const SoulLoopIntimacyView = dialog(({ watch }, [slot]: [number]) => {
  const level = watch(SoulLoopIntimacyModel.ins, SoulLoopIntimacyModel.getEvenName(slot)).getLvByType(slot);
  const next = SoulLoopIntimacyCfg.ins.getCfgByTypeAndLv(slot, level + 1);
  return {
    title: `${say('亲密度', 'Intimacy')} Lv.${level}`,
    rows: [{ html: SoulLoopIntimacyCfg.ins.getAttrStr(slot, level) ?? next?.effectShow ?? '' }],
    pinned: [next && costs(next.consume)],
    buttons: [
      {
        label: say('提升', 'Raise'),
        enabled: next !== null,
        dot: SoulLoopIntimacyRed.ins.hasRedByIndex(slot),
        tap: () => SoulLoopIntimacyProtocol.ins.tosSoulLoopIntimacyLevelUp(slot),
      },
    ],
  };
});

export default { 'sub.soulLoopIntimacy.SoulLoopIntimacyView': SoulLoopIntimacyView } satisfies Screens;
