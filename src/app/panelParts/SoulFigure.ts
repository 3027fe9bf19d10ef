import { Browser, type Skeleton, type SoundChannel, SoundManager, type Sprite, Templet } from 'engine';

/** Voices and music of the martial souls. */
export const SoundUrls: Record<number, string> = { 1: 'fishing', 2: 'shovel', 3: 'UI15', 4: 'rabbit', 5: 'angel' };
export const bgSoundUrls: Record<number, string> = {
  1: 'main_beach',
  2: 'main_school',
  3: 'main_bgm',
  4: 'main_forest',
  5: 'main_empire',
};
/** It speaks only after every second run. */
const QUIET_SOUL = 2;

export const soundPath = (name: string) => Browser.CheckSound(`img/${name}.mp3`);

/** The figure of a martial soul, which moves and speaks over and over. */
export class SoulFigure {
  private voice: SoundChannel | null = null;
  private templet: Templet | null = null;
  private figure: Skeleton | null = null;
  private soul = 0;
  private runs = 0;
  /** Players go back and forth between the souls. */
  private readonly templets = new Map<string, Templet>();

  constructor(
    private readonly box: Sprite,
    private readonly animation: number,
  ) {}

  /** Shows a soul in place of the present one, as soon as its skeleton is there. */
  createSpine(soul: number, url: string) {
    this.clearSpine();
    this.soul = soul;
    const known = this.templets.get(url);
    const templet = known ?? new Templet();
    this.templet = templet;
    if (templet.isParsed) return this.parseComplete();
    templet.once('complete', this, this.parseComplete);
    if (known) return;
    this.templets.set(url, templet);
    // The next look at the soul tries again.
    templet.once('error', null, () => this.templets.delete(url));
    templet.loadAni(url, 0);
  }

  clearSpine() {
    const { figure, templet } = this;
    this.figure = this.templet = null;
    this.voice?.stop();
    this.voice = null;
    templet?.off('complete', this, this.parseComplete);
    if (!figure) return;
    figure.setRate(1);
    figure.off('stopped', this, this.onStopped);
    figure.stop();
    figure.destroy();
  }

  destroy() {
    this.clearSpine();
    for (const templet of this.templets.values()) templet.destroy();
    this.templets.clear();
  }

  private parseComplete() {
    this.figure = this.templet!.buildArmature(0);
    this.box.addChild(this.figure);
    this.figure.on('stopped', this, this.onStopped);
    this.figure.play(this.animation, false);
    this.runs = 0;
    this.speak();
  }

  private onStopped() {
    this.figure?.play(this.animation, false);
    if (this.soul !== QUIET_SOUL || this.runs % 2 === 0) this.speak();
    this.runs++;
  }

  private speak() {
    const name = SoundUrls[this.soul];
    if (name) this.voice = SoundManager.playSound(soundPath(name));
  }
}
