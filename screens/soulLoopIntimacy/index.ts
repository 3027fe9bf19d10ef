import { SoulLoopIntimacyProtocol } from 'com/game/soulLoopIntimacy/model/SoulLoopIntimacyProtocol';
import { SoulLoopIntimacyCfg } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyCfg';
import { SoulLoopIntimacyModel } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyModel';
import { SoulLoopIntimacyRed } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyRed';
import { costs, dialog, levelText, type Screens, say } from '../kit';

const SoulLoopIntimacyView = dialog(({ watch }, [slot]: [number]) => {
  const level = watch(SoulLoopIntimacyModel.ins, SoulLoopIntimacyModel.getEvenName(slot)).getLvByType(slot);
  const next = SoulLoopIntimacyCfg.ins.getCfgByTypeAndLv(slot, level + 1);
  // The game's light green is made for dark windows.
  const levels = SoulLoopIntimacyCfg.ins.getAttrStr(slot, level)?.replaceAll('#5EF553', '#2f8f3a');
  return {
    title: `${say('魂环', 'Crest')} ${levelText(level)}`,
    rows: [{ html: levels ?? next?.effectShow ?? '' }],
    pinned: [next && costs(next.consume)],
    buttons: [
      {
        label: say('提升', 'Raise'),
        enabled: next !== null,
        dot: SoulLoopIntimacyRed.ins.hasRedByIndex(slot),
        repeats: true,
        tap: () => SoulLoopIntimacyProtocol.ins.tosSoulLoopIntimacyLevelUp(slot),
      },
    ],
  };
});

export default { 'sub.soulLoopIntimacy.SoulLoopIntimacyView': SoulLoopIntimacyView } satisfies Screens;
