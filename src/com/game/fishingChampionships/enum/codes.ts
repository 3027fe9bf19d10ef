export class FishingChampionshipsEvent {
  static readonly ON_FISH_INFO_CHANGE = 'ON_FISH_INFO_CHANGE';
  static readonly ON_FISH_EQUIPMENT_LEVEL_UP = 'ON_FISH_EQUIPMENT_LEVEL_UP';
  static readonly FISH_WAR_UP = 'FISH_WAR_UP';
  /** With the number of the tab to show. */
  static readonly FISH_TAB_UP = 'FISH_TAB_UP';
}

/** The groups of what can be caught, and the tabs of the handbook. */
export class FishingChampionshipsFishType {
  static readonly FISH = 1;
  static readonly ROLE = 2;
  static readonly BOX = 3;
  static readonly OTHER = 4;
}

export class FishingChampionshipsHandbookState {
  /** Never caught. */
  static readonly lock = 0;
  static readonly unlock_can_receive = 1;
  static readonly unlock_already_receive = 2;
}

/** The activities that make up the championship. The score of the first drives the pass. */
export const FishingActivity = { FISHING: 10090, GIFTS: 10091, RAFFLE: 10092, PASS: 10093 } as const;

/** How a track of the pass is opened. */
export const UnlockType = { FREE: 1, GOODS: 2, PRODUCT: 3 } as const;
