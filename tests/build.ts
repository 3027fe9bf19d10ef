export { buildWorld as default } from '../world/build';
