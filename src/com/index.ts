import './f1/connect';

export { BaseBox } from './f1/ui/BaseBox';
export { UIManager } from './f1/ui/UIManager';
export { CommonControl } from './game/common/control/CommonControl';
export { FrameworkGlobal } from './game/f1/FrameworkGlobal';
export { LayerManager } from './game/f1/layer/LayerManager';
export { PopManager } from './game/f1/layer/PopManager';
export { GameLog } from './utils/GameLog';
