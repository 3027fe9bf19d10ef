import type { Handler } from 'engine';
import { dialog, type Screens, say } from '../kit';

const EFFECT_MS = 800;

/** Stands for the effect before a first visit. However it ends, what waits for it goes on. */
const GlazedPagodaEffectPanel = dialog(({ after, close }, done?: Handler) => ({
  lines: [{ text: say('光芒汇聚……', 'Light gathers…'), tone: 'heading', centred: true }],
  onOpen: () => after(EFFECT_MS, close),
  onClose: () => done?.run(),
}));

export default { 'sub.glazedPagoda.GlazedPagodaEffectPanel': GlazedPagodaEffectPanel } satisfies Screens;
