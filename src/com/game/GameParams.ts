export class GameParams {
  static getCostColor(enough: boolean): string {
    return enough ? '#57EA57' : '#DE2524';
  }
}
