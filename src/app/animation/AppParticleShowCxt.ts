import { ClassUtils } from 'engine';
import { AppFieldBoxField, type AppIFieldBoxCustom } from './AppFieldBoxField';
import { AppRangeValueNumber, AppTimelifeValue } from './particleValues';

// biome-ignore format: a table
const EDITED = [
  'url', 'rangX', 'rangY', 'firstRoundCount', 'distanceOfRound', 'intervalOfRound', 'numOfRound', 'maxRound',
  'maxParticles', 'lifeTime', 'sizeX', 'sizeXRange', 'sizeXRate', 'sizeY', 'sizeYRange', 'sizeYRate',
  'moveDir', 'moveDirRange', 'moveDirRate', 'moveSpeed', 'moveSpeedRange', 'moveSpeedRate',
  'gravityDir', 'gravityDirRange', 'gravityDirRate', 'gravityForce', 'rotation', 'rotationRange', 'rotationRate',
  'alpha', 'alphaRange', 'alphaRate',
];

/**
 * How an emitter shoots particles. Beside a value, `...Range` and `...Rate` are height and number of the waves that its
 * change over a life goes through. Directions are degrees: 0 is down, 90 right.
 */
export class AppParticleShowCxt implements AppIFieldBoxCustom {
  static _fieldInfos: AppFieldBoxField[] | null = null;

  /** Picture of a particle. */
  url = '';
  /** Size of the area where they are born, around the emitter. */
  rangX = 0;
  rangY = 0;
  /** Bursts in all, without those at the start; 0 or less: any number. */
  maxRound = -1;
  /** Bursts at the start. */
  firstRoundCount = 0;
  /** A burst whenever the emitter has moved this far; 0 or less: none. */
  distanceOfRound = -1;
  /** Milliseconds between bursts; 0 or less: none. */
  intervalOfRound = 100;
  readonly numOfRound = new AppRangeValueNumber();
  /** Particles that live at once. */
  maxParticles = 1000;
  /** Milliseconds. */
  readonly lifeTime = new AppRangeValueNumber();
  readonly sizeX = new AppTimelifeValue();
  sizeXRange = 0;
  sizeXRate = 0;
  readonly sizeY = new AppTimelifeValue();
  sizeYRange = 0;
  sizeYRate = 0;
  readonly moveDir = new AppTimelifeValue();
  moveDirRange = 0;
  moveDirRate = 0;
  /** Pixels a millisecond. */
  readonly moveSpeed = new AppTimelifeValue();
  moveSpeedRange = 0;
  moveSpeedRate = 0;
  /** Counts from the direction at birth. */
  readonly gravityDir = new AppTimelifeValue();
  gravityDirRange = 0;
  gravityDirRate = 0;
  /** The pull at the end of a life; it grows from 0. */
  gravityForce = 0;
  readonly rotation = new AppTimelifeValue();
  rotationRange = 0;
  rotationRate = 0;
  readonly alpha = new AppTimelifeValue();
  alphaRange = 0;
  alphaRate = 0;

  getFields(): AppFieldBoxField[] {
    AppParticleShowCxt._fieldInfos ??= EDITED.map((name) => new AppFieldBoxField(name, ''));
    return AppParticleShowCxt._fieldInfos;
  }
}
ClassUtils.register('app.animation.AppParticleShowCxt', AppParticleShowCxt);
