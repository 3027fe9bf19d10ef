/** Groups of the older tutorial that led to the maps, in two versions. */
const goToMap = [801, 802, 803, 804, 805, 806, 807, 808];
const newGoToMap = [901, 902, 903, 904, 905, 906, 907, 908, 909, 910, 911];

export class GuideEnum {
  static isGoToMapGuide(id: number): boolean {
    return goToMap.includes(id);
  }
  static isNewGoToMapGuide(id: number): boolean {
    return newGoToMap.includes(id);
  }
}
