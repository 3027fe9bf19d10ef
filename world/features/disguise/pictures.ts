import { pictures } from '../../art/declare';
import { mainMotions } from '../../art/figures/motions';
import { personFigure } from '../../art/figures/personFigure';

export default pictures({ figures: { 'art/res/spine/mainRole/skin_mage': personFigure('mage', mainMotions) } });
