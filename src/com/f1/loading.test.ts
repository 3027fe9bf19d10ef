import { expect, it, vi } from 'vitest';

// Panels and the framework below them need each other in circles. Whichever file a script or test loads first, the
// classes that others extend must exist by then.
// biome-ignore format: a table
it.each([
  'f1/ui/BaseBox', 'f1/ui/PanelPlace', 'f1/ui/panelPaths', 'f1/ui/UIClearManager', 'f1/ui/UILoaderManager',
  'f1/ui/UIManager', 'f1/ui/ModuleUtil', 'f1/ui/SysCueBox', 'f1/fillLate', 'utils/ZkUtil', 'lan/Lan',
  'game/f1/FrameworkGlobal', 'game/f1/layer/LayerManager', 'game/f1/layer/PopManager',
  'game/mapLoading/view/SubLoadingView', 'game/info/RoleInfo', 'game/info/roleAttributes', 'game/model/UserObj',
  'game/attribute/AttributeType', 'game/equip/EquipUtil', 'game/equip/battleScore', 'index',
  'GameStart', 'game/GameControl', 'game/login/control/LoginControl', 'game/login/handlers',
])(
  '%s can be the first file to load',
  async (file) => {
    vi.resetModules();
    await import(/* @vite-ignore */ new URL(`../${file}.ts`, import.meta.url).pathname);
    const { late } = await import('./late');
    await import('./fillLate');
    expect(Object.entries(late).filter(([, Class]) => !Class)).toEqual([]);
  },
  60_000,
);
