import { feature } from '../../game/feature';

const WILD_RANK_FUNCTION = 39006;

/** The client only opens its screen. */
export default feature({ functions: [WILD_RANK_FUNCTION] });
