/*
 * Emits pooled particles as its own children and drives them from one frame loop. `play` clears
 * the former run, takes the configuration, asks for the picture and shoots the opening bursts;
 * after that `$onFrame` retires, shoots and moves. Bursts come by time, by distance moved or by
 * both, and share one limit of bursts and one of living particles. `m_runingParticles` lists the
 * living ones, and `stop` hands them all back.
 */
import { Handler, loader, Point, Sprite, Texture, timer } from 'engine';
import { AppParticleOne } from './AppParticleOne';
import { AppParticleShowCxt } from './AppParticleShowCxt';
import { AppToolKit } from './AppToolKit';

/** Shoots particles in bursts, on the clock of the main timer, for as long as it is on the stage. */
export class AppParticleShow extends Sprite {
  private m_cxt = new AppParticleShowCxt();
  private readonly m_runingParticles: AppParticleOne[] = [];
  /** Times of the main timer; −1: none. */
  private m_beginTime = -1;
  private m_lastRoundTime = -1;
  /** Bursts so far, counted from −1 and only when they are limited. */
  private m_curRound = -1;
  private m_lastRoundPos = new Point();
  private $picture: Texture | null = null;

  get isPlaying(): boolean {
    return this.m_beginTime !== -1;
  }

  /** Takes a configuration, or a plain record of the same form. */
  play(cfg: AppParticleShowCxt | object) {
    this.stop();
    if (cfg instanceof AppParticleShowCxt) this.m_cxt = cfg;
    else {
      // A plain record is copied over fresh defaults, so it may leave members out. A real
      // configuration is used itself, and later changes to it show in the running play.
      this.m_cxt = new AppParticleShowCxt();
      AppToolKit.copyTo(cfg, this.m_cxt);
    }
    this.$picture = null;
    const { url, firstRoundCount } = this.m_cxt;
    if (url) loader.load(url, Handler.create(this, this.$onPicture, [url]));
    // These call `doRound` directly, so they don't count towards `maxRound`; `maxParticles` still
    // holds for them.
    for (let i = 0; i < firstRoundCount; i++) this.doRound();
    timer.frameLoop(1, this, this.$onFrame);
    this.on('undisplay', this, this.$stopLater);
    this.m_beginTime = timer.currTimer;
    this.m_lastRoundPos.setTo(this.x, this.y);
  }

  stop() {
    timer.clear(this, this.$onFrame);
    timer.clear(this, this.stop);
    this.off('undisplay', this, this.$stopLater);
    this.m_beginTime = this.m_lastRoundTime = this.m_curRound = -1;
    for (const particle of this.m_runingParticles) particle.recover();
    this.m_runingParticles.length = 0;
  }

  override destroy(destroyChildren = true) {
    // Comes first, so that the particles are back in the pool before the children are destroyed.
    this.stop();
    super.destroy(destroyChildren);
  }

  private $stopLater() {
    timer.callLater(this, this.stop);
  }

  private $onPicture(url: string, picture?: unknown) {
    // The address was bound when loading began; a picture that arrives after `play` chose another
    // one is dropped.
    if (url !== this.m_cxt.url || !(picture instanceof Texture)) return;
    this.$picture = picture;
    for (const particle of this.m_runingParticles) particle.texture = picture;
  }

  private $onFrame() {
    const { currTimer: now, delta } = timer;
    // Retiring comes first because it makes room under `maxParticles` for the bursts of the same
    // frame.
    this.$retire(now);
    this.$shootByTime(now);
    this.$shootByWay();
    for (const particle of this.m_runingParticles) particle.live(this.m_cxt, now, delta);
  }

  private $retire(now: number) {
    const particles = this.m_runingParticles;
    // Closes the gaps in place: `kept` never passes the reading position, so nothing unread is
    // overwritten. Of [A, B, C] with B over, [A, C] stays and the length becomes 2.
    let kept = 0;
    for (const particle of particles) {
      if (particle.isOver(now)) particle.recover();
      else particles[kept++] = particle;
    }
    particles.length = kept;
  }

  /** Bursts that were missed follow in one frame. */
  private $shootByTime(now: number) {
    const { intervalOfRound } = this.m_cxt;
    if (intervalOfRound <= 0) return;
    // The first burst is due at once. Later ones advance by whole intervals, not to `now`, so the
    // rest isn't lost: with interval 100, last burst 1000 and now 1250, bursts for 1100 and 1200
    // follow and 50 carries over. While a limit blocks shooting, the time stands still and the
    // bursts remain due.
    while (this.$mayShoot && (this.m_lastRoundTime < 0 || this.m_lastRoundTime + intervalOfRound <= now)) {
      this.m_lastRoundTime = this.m_lastRoundTime < 0 ? now : this.m_lastRoundTime + intervalOfRound;
      this.$shoot();
    }
  }

  private $shootByWay() {
    const { distanceOfRound } = this.m_cxt;
    const { x, y, m_lastRoundPos } = this;
    if (distanceOfRound <= 0 || !this.$mayShoot) return;
    // Measures the straight line from the last such burst, not the path travelled. A long jump
    // gives one burst, since the mark then moves to the present place.
    if (Math.hypot(x - m_lastRoundPos.x, y - m_lastRoundPos.y) <= distanceOfRound) return;
    this.$shoot();
    m_lastRoundPos.setTo(x, y);
  }

  private get $mayShoot(): boolean {
    const { maxRound, maxParticles } = this.m_cxt;
    // The count starts at −1: with `maxRound` 3 it reaches 2 after the third burst, and 2 < 2 ends
    // the shooting.
    const hasRoundsLeft = maxRound <= 0 || this.m_curRound < maxRound - 1;
    return hasRoundsLeft && this.m_runingParticles.length < maxParticles;
  }

  private $shoot() {
    this.doRound();
    if (this.m_cxt.maxRound > 0) this.m_curRound++;
  }

  private doRound() {
    const { m_cxt, m_runingParticles, $picture: picture } = this;
    const room = m_cxt.maxParticles - m_runingParticles.length;
    // With 1000 allowed and 995 alive, a drawn 8.9 becomes 8 and then 5. A result of 0 or less
    // adds none.
    const count = Math.min(Math.trunc(m_cxt.numOfRound.randomValue), room);
    for (let i = 0; i < count; i++) {
      const particle = this.addChild(AppParticleOne.create());
      particle.begin(m_cxt, picture, timer.currTimer);
      m_runingParticles.push(particle);
    }
  }
}
