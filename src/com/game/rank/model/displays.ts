import { Lan } from 'com/lan/Lan';
import { RankType } from '../constant/RankType';

/** How the screens present a ranking. What flag and number mean is up to them. */
export type RankDisplay = [title: string, valueLabel: string, icon: string, flag: boolean, number: number];

const USUAL_TITLE = 13969;
const USUAL_VALUE_LABEL = 13819;

/** A title or label that is left out becomes the usual one; an empty one stays empty. */
export function display(
  title?: string | null,
  label?: string | null,
  icon = '',
  flag = false,
  number = 0,
): RankDisplay {
  return [title ?? Lan.getLan(USUAL_TITLE), label ?? Lan.getLan(USUAL_VALUE_LABEL), icon, flag, number];
}

/** It reads texts, so it has to wait for the config bundle. */
export function knownDisplays(): Record<number, RankDisplay> {
  const usual = () => display();
  const score = (flag: boolean) => display('', Lan.getLan(13816), '', flag);
  const points = (icon: string) => display('', Lan.getLan(1415700103), icon, true);
  return {
    [RankType.WILD_RANK]: usual(),
    [RankType.KILL_CAP]: usual(),
    [RankType.WILD_NORMAL_RANK]: display(Lan.getLan(134100081), null, '', true, 5),
    [RankType.WILD_HARD_RANK]: display(Lan.getLan(13907), null, '', true, 5),
    [RankType.GUARD_DISPATCH]: usual(),
    [RankType.DEZAR_HALL_INVADE]: display(null, Lan.getLan(13504)),
    [RankType.EVIL_MONSTER_SCORE]: usual(),
    [RankType.MOST_HERO_MAIN]: usual(),
    [RankType.ARENA_NEW]: points('_arenaNew/arenaNew_point.png'),
    [RankType.FISHING_RANK]: score(true),
    [RankType.KF_LADDER]: score(false),
    [RankType.KF_LADDER_CROSS]: score(true),
    [RankType.GOAL_ACTIVITY_1]: score(true),
    [RankType.GOAL_ACTIVITY_2]: score(true),
    [RankType.GOAL_ACTIVITY_3]: score(true),
    [RankType.GOAL_ACTIVITY_4]: score(true),
    [RankType.GOAL_ACTIVITY_5]: score(true),
    [RankType.HELL_RODE_RANK]: display(Lan.getLan(13815), null, '', true),
    [RankType.FIVE_DAY_WARORDER_RANK]: score(false),
    [RankType.HELL_RODE_CROSS_RANK]: display(Lan.getLan(13817), null, '', true),
    [RankType.EVIL_MONSTER_SCORE_SERVER]: usual(),
    [RankType.FISHING_RANK_CROSS_SERVER]: score(true),
    [RankType.GOAL_ACTIVITY_6]: score(true),
    [RankType.TUG_WAR_RANK]: points('_tugwar/tugwar_point.png'),
    [RankType.PEAK_MATCH]: display('', '', '', true),
    [RankType.COPY_ARENA_NEW]: points('_arenaNew/arenaNew_point.png'),
  };
}
