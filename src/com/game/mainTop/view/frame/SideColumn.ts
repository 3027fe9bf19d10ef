import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { AllianceMassControl } from 'com/game/allianceMass/control/AllianceMassControl';
import { AllianceMassModel } from 'com/game/allianceMass/model/AllianceMassModel';
import { MASS_HUNT_FUNCTION } from 'com/game/allianceMass/model/codes';
import { ForestBossModel } from 'com/game/forestBoss/model/ForestBossModel';
import { GoldenHammerControl } from 'com/game/goldenHammer/control/GoldenHammerControl';
import { GoldenHammerCfgObj } from 'com/game/goldenHammer/model/GoldenHammerCfgObj';
import { GoldenHammerModel, HAMMER, SHIP } from 'com/game/goldenHammer/model/GoldenHammerModel';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { MainInterfaceTopUI } from '../MainInterfaceTopUI';

const FIELD_BOSS = 31110;

/** Heights of the places in the column, from the lowest up. */
const places = [279, 206, 140];
/** Middle of the hammer's caption, and where a long one starts. */
const caption = { middle: 30, width: 60, left: 6 };
/** Pictures of the own team's states. */
const teamSkins: Readonly<Record<number, string>> = {
  1: 'skins/allMassBtn2.png',
  2: 'skins/allMassBtn3.png',
  3: 'skins/allMassBtn4.png',
};

/** Buttons on the left edge of the scene: field boss, mass hunt, and the golden hammer or the ship that follows it. */
export class SideColumn {
  constructor(private readonly view: MainInterfaceTopUI) {
    view.goldenHammerTxt.style.letterSpacing = 2;
  }

  /** The ship takes the place of a finished hammer. */
  updateGoldHammer() {
    const { ins } = GoldenHammerModel;
    const isShown =
      ins.getGoldenHammerInfo(HAMMER) !== undefined &&
      (this.showLadder(HAMMER, 'skins/goldHammer1.png', ins.checkActiveRed()) ||
        this.showLadder(SHIP, 'skins/goldHammer2.png', ins.checkActiveRed2()));
    this.view.goldenHammerBtn.visible = isShown;
    this.view.goldenHammerTxt.visible = isShown;
    this.arrange();
  }

  updateMass() {
    const { massBtn, massTimeTxt, massRed, massRedNum } = this.view;
    const { myTeamVo, mainTeamNum } = AllianceMassModel.ins;
    massTimeTxt.visible = false;
    massBtn.visible =
      AllianceModel.ins.hasAlliance &&
      UIOperUtil.checkOpen(MASS_HUNT_FUNCTION) &&
      (mainTeamNum > 0 || myTeamVo !== null);
    massBtn.skin = teamSkins[myTeamVo?.status ?? 0] ?? 'skins/allMassBtn1.png';
    const hasNumber = !myTeamVo && mainTeamNum > 0;
    massRed.visible = hasNumber;
    massRedNum.text = hasNumber ? mainTeamNum : '';
    this.arrange();
  }

  /** For the field's own feature to call. */
  upFunState() {
    this.view.forestBtn.visible = UIOperUtil.checkOpen(FIELD_BOSS) && ForestBossModel.ins.funState === 0;
  }

  openMass() {
    if (AllianceMassModel.ins.myTeamVo) AllianceMassControl.ins.openTeamDetailPanel();
    else AllianceMassControl.ins.openTeamListPanel();
  }
  openHammer() {
    if (GoldenHammerModel.ins.getGoldenHammerInfo(SHIP)) GoldenHammerControl.ins.openGoldenShipMainPanel();
    else GoldenHammerControl.ins.openGoldenHammerMainPanel();
  }

  /** Shows how far the player is; false when there is nothing left to do. */
  private showLadder(functionId: number, skin: string, isClaimable: boolean): boolean {
    const { goldenHammerBtn, goldenHammerRed, goldenHammerTxt } = this.view;
    const progress = GoldenHammerModel.ins.getGoldenHammerInfo(functionId)?.progress;
    const steps = GoldenHammerCfgObj.ins.getConfig(functionId)?.conditionValue ?? [];
    if (progress === undefined || steps.length === 0) return false;
    const next = steps.find((step) => step > progress);
    if (next === undefined && !isClaimable) return false;
    goldenHammerBtn.skin = skin;
    goldenHammerRed.visible = isClaimable;
    goldenHammerTxt.innerHTML = `${progress}/${next ?? steps[steps.length - 1]}`;
    const { contextWidth: width } = goldenHammerTxt;
    goldenHammerTxt.x = width <= caption.width ? caption.middle - width / 2 : caption.left;
    return true;
  }

  private arrange() {
    const { goldenHammerBtn, massBtn, forestBtn } = this.view;
    const free = [...places];
    if (goldenHammerBtn.visible) free.shift();
    massBtn.y = free[0];
    if (massBtn.visible) free.shift();
    forestBtn.y = free[0];
  }
}
