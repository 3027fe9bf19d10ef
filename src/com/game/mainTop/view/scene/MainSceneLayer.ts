/** Where things of the scene stand, from back to front. */
export const MainSceneLayer = {
  LAYER_BOTTOM: 1,
  LAYER_NPC: 5,
  LAYER_MAIN_ROLE_BOTTOM: 10,
  LAYER_TOP: 99,
} as const;

/** The container of each layer in the main screen. */
export const layerContainers = {
  [MainSceneLayer.LAYER_BOTTOM]: 'mapMoveBottom',
  [MainSceneLayer.LAYER_NPC]: 'mapNpc',
  [MainSceneLayer.LAYER_MAIN_ROLE_BOTTOM]: 'mapLayerMainRoleBottom',
  [MainSceneLayer.LAYER_TOP]: 'mapMoveTop',
} as const;
