/** Groups of the older tutorial that led to the maps, in two versions. */
export class GuideEnum {
  static readonly GO_TO_MAP_1 = 801;
  static readonly GO_TO_MAP_2 = 802;
  static readonly GO_TO_MAP_3 = 803;
  static readonly GO_TO_MAP_4 = 804;
  static readonly GO_TO_MAP_5 = 805;
  static readonly GO_TO_MAP_6 = 806;
  static readonly GO_TO_MAP_7 = 807;
  static readonly GO_TO_MAP_8 = 808;

  static readonly NEW_GO_TO_MAP_1 = 901;
  static readonly NEW_GO_TO_MAP_2 = 902;
  static readonly NEW_GO_TO_MAP_3 = 903;
  static readonly NEW_GO_TO_MAP_4 = 904;
  static readonly NEW_GO_TO_MAP_5 = 905;
  static readonly NEW_GO_TO_MAP_6 = 906;
  static readonly NEW_GO_TO_MAP_7 = 907;
  static readonly NEW_GO_TO_MAP_8 = 908;
  static readonly NEW_GO_TO_MAP_9 = 909;
  static readonly NEW_GO_TO_MAP_10 = 910;
  static readonly NEW_GO_TO_MAP_11 = 911;

  static isGoToMapGuide(id: number): boolean {
    return GuideEnum.GO_TO_MAP_1 <= id && id <= GuideEnum.GO_TO_MAP_8;
  }
  static isNewGoToMapGuide(id: number): boolean {
    return GuideEnum.NEW_GO_TO_MAP_1 <= id && id <= GuideEnum.NEW_GO_TO_MAP_11;
  }
}
