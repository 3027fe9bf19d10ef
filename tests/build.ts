import { buildWorld } from 'world/build';

export default () => buildWorld();
