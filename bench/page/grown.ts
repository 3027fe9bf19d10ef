/*
 * Offers a benchmark, through the global `grown`, the timing of frames while boxes are opened
 * automatically. openBoxes only starts the opening and does not wait for it, so a caller asks
 * isOpeningBoxes whether it still goes on.
 */
import type { ClientSettingId } from 'com/game/common/ClientSettingId';
import type { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import type { Holding } from '../../tests/client';
import { timeFrames } from './frames';

declare const com: Holding<'game.common.ClientSettingId', typeof ClientSettingId> &
  Holding<'game.treasureBox.control.TreasureBoxControl', typeof TreasureBoxControl>;

/** No piece is so good that the mode would stop for it. */
const HIGHEST_QUALITY = 8;

export const grown = {
  timeFrames: (frames: number) => timeFrames((count) => count < frames),

  openBoxes() {
    const { ClientSettingId } = com.game.common;
    // Saved before the start, so that the limit is already in place.
    ClientSettingId.saveSetting([ClientSettingId.Box_EquipQuality, HIGHEST_QUALITY]);
    com.game.treasureBox.control.TreasureBoxControl.ins.startAutoOpenBox();
  },
  isOpeningBoxes: () => com.game.treasureBox.control.TreasureBoxControl.ins.isAutoOpen,
};

Object.assign(globalThis, { grown });
