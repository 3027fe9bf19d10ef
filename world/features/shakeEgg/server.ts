/*
 * Registers both egg functions and a draw without options of its own.
 */
import { feature } from '../../game/feature';
import { EGG_DRAW, EGG_FUNCTION } from './content';

export default feature({ functions: [EGG_FUNCTION, EGG_DRAW], draws: { [EGG_DRAW]: {} } });
