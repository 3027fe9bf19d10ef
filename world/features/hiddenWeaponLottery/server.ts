/*
 * Registers the draw under its function id, with no settings of its own.
 */
import { feature } from '../../game/feature';
import { GADGET_DRAW } from './content';

export default feature({ functions: [GADGET_DRAW], draws: { [GADGET_DRAW]: {} } });
