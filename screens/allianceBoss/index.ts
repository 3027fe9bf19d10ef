import { BadgeEnum } from 'com/badge/BadgeEnum';
import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { AllianceBossControl } from 'com/game/allianceBoss/control/AllianceBossControl';
import { AllianceBossCfgObj } from 'com/game/allianceBoss/model/AllianceBossCfgObj';
import { AllianceBossModel } from 'com/game/allianceBoss/model/AllianceBossModel';
import { BattleVisionEvent } from 'com/game/battleVision/constant/BattleVisionEvent';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { RankType } from 'com/game/rank/constant/RankType';
import { rewardOf } from '../activities/tabs';
import { homeEntrances, iconOf } from '../alliance/entrances';
import { withoutAlliance } from '../alliance/parts';
import { amount, board, type Page, type Screens, say } from '../kit';
import { rankTab } from '../rank/rankPage';

const BOSS_FUNCTION = 30033;

homeEntrances.push({
  name: () => say('首领', 'Boss'),
  icon: iconOf(BOSS_FUNCTION),
  badge: BadgeEnum.AllianceBoss,
  open: () => AllianceBossControl.ins.OpenAllianceBossPanel(),
});

const AllianceBossPanel = board((screen) => {
  const title = say('联盟首领', 'Alliance Boss');
  if (!AllianceModel.ins.hasAlliance) return { title, ...withoutAlliance() };
  const { bossId, remainNumber, settleTime } = screen.watch(AllianceBossModel.ins, 'UPDATE_INFO');
  const boss = AllianceBossCfgObj.ins.GetBossItemById(bossId);
  const page = (): Page => ({
    lines: [
      boss && { icon: iconOf(BOSS_FUNCTION), name: boss.name, note: boss.desc },
      { label: say('剩余次数', 'Tries left'), value: remainNumber },
      { label: say('结算倒计时', 'Ends in'), value: screen.countdown(settleTime) },
    ],
    rows: boxRows(bossId),
    buttons: [
      {
        label: say('挑战', 'Fight'),
        enabled: remainNumber > 0,
        tap: () => AllianceControl.ins.protocol.ReqCM_AllianceBossChallenge(),
      },
    ],
  });
  return { title, tabs: [{ label: say('首领', 'Boss'), page }, rankTab(screen, RankType.DEZAR_HALL_INVADE)] };
});

function boxRows(bossId: number) {
  let sum = 0;
  return AllianceBossCfgObj.ins.GetDamageLis(bossId)?.map(({ needHurt, reward }) => {
    const name = `${say('伤害', 'Damage')} ${amount(sum)}+`;
    sum += needHurt.toNumber();
    return { name, rewards: rewardOf(reward) };
  });
}

/** The dungeon opens and closes it. However the fight is left, the server hears of its end and pays. */
const AllianceBossScenePanel = board(
  ({ listen }) => {
    const [model, vision] = [AllianceBossModel.ins, BattleVisionControl.ins];
    const count = () => (model.bossDmg = vision.GetModel().GetSummaryEnemeyHurt());
    listen(vision, BattleVisionEvent.ENEMY_SUMMARY_HURT_CHANGE, count);
    listen(vision, BattleVisionEvent.PLAY_FINISH, () => DungeonControl.ins.ExitDungeonMap());
    const boss = AllianceBossCfgObj.ins.GetBossItemById(model.bossId);
    return {
      lines: [
        boss && { text: boss.name, tone: 'heading', centred: true },
        { label: say('伤害', 'Damage'), value: amount(model.bossDmg) },
      ],
      onOpen: () => (model.bossDmg = 0),
      onClose: () => AllianceControl.ins.protocol.ReqCM_AllianceBossFightEnd(),
    };
  },
  { shape: 'topBar' },
);

export default {
  'sub.alliance.view.AllianceBossPanel': AllianceBossPanel,
  'sub.alliance.view.AllianceBossScenePanel': AllianceBossScenePanel,
} satisfies Screens;
