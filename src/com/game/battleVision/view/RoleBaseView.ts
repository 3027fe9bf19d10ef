import { type Handler, pending, View } from 'engine';

/** The figure of a role: its body and its martial soul. */
export class RoleBaseView extends View {
  /** Timer 1 is the main one, 2 that of battles; quality 0 follows the player's setting. */
  constructor(
    readonly timerType = 1,
    readonly qualityLevel = 0,
  ) {
    super();
  }

  /** Both are rows of SPINERESOURCE; `loaded` runs with this view. */
  LoadRes(_roleSpineId: number, _dezarSpineId = 0, _autoPlay = true, _loaded: Handler | null = null): void {
    return pending('RoleBaseView.LoadRes');
  }
  PlayAnimeByIndex(_index: number, _loop = false, _played: Handler | null = null): void {
    return pending('RoleBaseView.PlayAnimeByIndex');
  }
  GetAnimeIndex(): number {
    return pending('RoleBaseView.GetAnimeIndex') ?? -1;
  }
  /** 1 faces right, -1 left. */
  SetHoriDir(_dir: number): void {
    return pending('RoleBaseView.SetHoriDir');
  }
  GetHoriDir(): number {
    return pending('RoleBaseView.GetHoriDir') ?? 1;
  }
  ScaleTotal(_scale: number): void {
    return pending('RoleBaseView.ScaleTotal');
  }
  SetPlayRate(_rate: number): void {
    return pending('RoleBaseView.SetPlayRate');
  }
  SetRolePause(_isPaused: boolean): void {
    return pending('RoleBaseView.SetRolePause');
  }
  /** Lets go of the figure; the view can load another one. */
  Clear(): void {
    return pending('RoleBaseView.Clear');
  }
}
