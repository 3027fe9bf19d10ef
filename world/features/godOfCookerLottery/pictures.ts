/*
 * Draws the back of a card, an orange question mark, 100 by 100.
 */
import { icon, pictures, sign } from '../../art/declare';
import { orange } from '../../art/kit/palette';

const cardBack = icon(() => sign.letter('?', orange));

export default pictures({ files: { 'art/res/godOfCooker/card': [100, 100, cardBack] } });
