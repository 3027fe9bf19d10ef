import type { long } from 'com/common/connect/utils/long';
import { FightResult } from 'com/game/battleVision/constant/codes';
import { KelderWarControl, type MapView } from 'com/game/kelderWar/control/KelderWarControl';
import { KelderWarCfgObj, type Layout } from 'com/game/kelderWar/model/KelderWarCfgObj';
import { WAR_FUNCTION } from 'com/game/kelderWar/model/KelderWarConst';
import type { KelderWarModel } from 'com/game/kelderWar/model/KelderWarModel';
import type { CityInfoVO } from 'com/zkProtocol/alliancecountrywar';
import { untilClosed } from '../activities/tabs';
import { iconOf } from '../alliance/entrances';
import { link, power } from '../arena/parts';
import { type Block, type Button, board, dialog, diamonds, type Row, result, type Screen, say } from '../kit';

/**
 * The wait between scrolling the list and reporting the move as complete.
 */
const MOVE_MS = 300;
/**
 * Used for the label only: reqInspire is sent without a price, so changing this does not change
 * what is charged.
 */
const INSPIRATION_PRICE = 20;
/** That of the City of Blades; the war's own button has its name in the picture. */
export const CITY_ICON = iconOf(39004);

const control = () => KelderWarControl.ins;

/**
 * Adds its own watch to the calling screen, so callers need not list UPDATE_BASE_INFO. A
 * battleStage of 2 gives "Stage 2", and 0 gives "Next battle in"; the time beside it comes from
 * getStageTime in both cases.
 */
export function phaseLine(screen: Screen): Block {
  const { model } = screen.watch(control(), 'UPDATE_BASE_INFO');
  const stage = model.battleStage;
  const label = stage > 0 ? say(`第${stage}阶段`, `Stage ${stage}`) : say('距离开战', 'Next battle in');
  return untilClosed(screen, WAR_FUNCTION, { label, value: screen.countdown(model.getStageTime()) });
}

/**
 * The 1 picks the first tab of the rankings, the alliances.
 */
export function rankingsLink(): Button {
  return { ...link(say('排行', 'Rankings'), () => control().openRankPanel(1)), lasts: true };
}

/** The cities as a list; a move scrolls it. */
export const KelderWarGamePanel = board(
  (screen) => {
    const { model } = screen.watch(
      control(),
      'UPDATE_CITY_INFOS',
      'UPDATE_MY_RECOVER_TIME',
      'UPDATE_MY_REPOST_LIST',
      'UPDATE_SCORE',
    );
    // One list serves twice: it sets the order of the rows, and mapView searches it for the place
    // to scroll to.
    const layouts = KelderWarCfgObj.ins.getCityLayoutCfgsByArea(model.curArea);
    // Replaced at each draw, because its moves look ids up in the layouts of the area just drawn.
    // The field is null before the first draw.
    screen.fields.mapView = mapView(screen, layouts);
    // A layout whose city is not in the model gives no row, since flatMap drops the empty array.
    return {
      title: KelderWarControl.getAreaName(model.curArea),
      lines: [phaseLine(screen), { label: `${say('积分', 'Score')} ${model.score}`, value: tirednessOf(model) }],
      rows: layouts.flatMap(({ id }) => model.cityInfoVOMap.get(id) ?? []).map(cityRow),
      buttons: [
        link(say('战报', 'Reports'), () => control().openReportPanel(), model.reportRedTips),
        link(say('战况', 'Situation'), () => control().openSituationPanel()),
        rankingsLink(),
      ],
    };
  },
  { fields: { mapView: null as MapView | null } },
);

function tirednessOf({ tiredValue }: KelderWarModel): string {
  // The control gives health as a fraction, so 0.856 is shown as 86%.
  const health = Math.round(100 * KelderWarControl.getHpRate2MaxHpByTiredValue(tiredValue));
  return say(`疲劳 ${tiredValue}（生命 ${health}%）`, `Tiredness ${tiredValue} (health ${health}%)`);
}

/**
 * Both moves by id do the same here, as a list has no separate smooth scroll, and mapImg is a
 * fixed origin. moveToTarPos passes 0 as a layout id, which ends at the top unless a layout
 * further down has that id.
 */
function mapView({ scrollTo, after }: Screen, layouts: Layout[]): MapView {
  const moveTo = (layoutId: number) => {
    // An unknown id gives -1, which is raised to 0 below, the top of the list.
    const place = layouts.findIndex(({ id }) => id === layoutId);
    scrollTo(Math.max(0, place));
    // Sent even if the id was not found, so that whoever waits for the move can go on.
    after(MOVE_MS, () => control().event('MOVE_COMPLETE'));
  };
  return { mapImg: { x: 0, y: 0 }, moveToTarById: moveTo, moveToTarSmoothById: moveTo, moveToTarPos: () => moveTo(0) };
}

/**
 * Distant cities keep a working Look button, only a quiet one; the city panel is where entering is
 * barred.
 */
function cityRow(city: CityInfoVO): Row {
  const isHere = city.id === control().model.curId;
  return {
    icon: CITY_ICON,
    name: KelderWarControl.getCityName(city.id),
    note: holderOf(city),
    chosen: isHere,
    button: { label: say('查看', 'Look'), quiet: !isNeighbour(city), tap: () => control().lookForTarCityById(city.id) },
  };
}

function holderOf(city: CityInfoVO): string {
  if (city.id === control().model.curId) return say('你在这里', 'You are here');
  // A city can belong to an alliance and yet have nobody to fight, so the alliance's name is tried
  // before "Free". An empty name counts as none.
  if (!city.leader || KelderWarControl.isEmptyCity(city)) return city.allianceName || say('无人占领', 'Free');
  return `${city.leader.nickName}  ${power(city.leader.battleScore)}`;
}

/**
 * Counts the cities behind as well as those ahead, so a player can go back. If the current city
 * has no layout, no city is a neighbour.
 */
function isNeighbour({ id }: CityInfoVO): boolean {
  const here = KelderWarCfgObj.ins.getCityLayoutCfgByLayoutId(control().model.curId);
  return here !== null && [...here.nextPoints, ...here.previousPoints].includes(id);
}

export const KelderWarCityInfoPanel = dialog(({ watch, close }, [city]: [CityInfoVO]) => {
  const { model, protocol } = watch(control(), 'UPDATE_INSPIRE_TIMES');
  // resultMsg is emptied before the request, so that the battle panel cannot show the previous
  // fight as this one.
  const march = () => {
    model.challengeVo = city;
    model.resultMsg = null;
    protocol.reqCityChallenge(city.id);
    close();
  };
  // Changes the word alone: entering and challenging both run march and send the same request.
  const label = model.checkDirectEnter(city.id) ? say('进入', 'Enter') : say('挑战', 'Challenge');
  return {
    title: KelderWarControl.getCityName(city.id),
    lines: [
      { text: holderOf(city), centred: true },
      { label: say('城池积分', 'Worth'), value: KelderWarCfgObj.ins.getCityDataByLayoutId(city.id)?.score ?? 0 },
      {
        label: say(`鼓舞（${diamonds(INSPIRATION_PRICE)}）`, `Inspired (${diamonds(INSPIRATION_PRICE)} each)`),
        value: model.inspireValue,
      },
    ],
    buttons: [
      link(say('鼓舞', 'Inspire'), () => protocol.reqInspire()),
      { label, enabled: isNeighbour(city), tap: march },
    ],
  };
});

/**
 * Without a result there is only a title. With one, each side's bar sets the health left against
 * the health at the start.
 */
export const KelderWarBattleProcessPanel = result(() => {
  const battle = control().model.resultMsg;
  if (!battle) return { title: say('交战中', 'Fighting') };
  // Health is kept per fighter as long objects, which + cannot add, so each is converted first.
  // Fighters with 300 and 200 left give 500, and an empty map gives 0.
  const sum = (health: Map<number, long>) => [...health.values()].reduce((all, each) => all + each.toNumber(), 0);
  return {
    won: battle.result === FightResult.WIN,
    lines: [
      { name: battle.attackerName, progress: [sum(battle.attackerEndHp), sum(battle.attackerBeginHp)] },
      { name: battle.defancerName, progress: [sum(battle.defancerEndHp), sum(battle.defancerBeginHp)] },
    ],
  };
});
