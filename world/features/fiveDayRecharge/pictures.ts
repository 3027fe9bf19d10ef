import { icon, pictures, thing } from '../../art/declare';

// The screen opens only after its atlas has come.
export default pictures({ atlases: { 'res/_fiveDayRecharge': { gift: [100, 100, icon(thing.royalChest)] } } });
