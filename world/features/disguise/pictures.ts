/*
 * Draws the ribbon for the hunter title and supplies the figure of the mage skin, under the path
 * that its figure row names.
 */
import { layers, panel, pictures } from '../../art/declare';
import { mainMotions } from '../../art/figures/motions';
import { personFigure } from '../../art/figures/personFigure';
import { words } from '../../art/kit/materials';
import { orange, shade } from '../../art/kit/palette';
import { say } from '../../content/say';

/**
 * The sizes follow the height, so 40 gives 16.8 for both.
 */
const hunter = layers(panel.ribbon(orange), (width, height) =>
  words(say('宝箱猎人', 'Chest Hunter'), width / 2, height * 0.42, height * 0.42, { line: shade(orange, 0.7) }),
);

export default pictures({
  files: { 'art/res/title/hunter': [157, 40, hunter] },
  figures: { 'art/res/spine/mainRole/skin_mage': personFigure('mage', mainMotions) },
});
