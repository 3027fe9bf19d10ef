import { dialog, type Screens } from '../kit';

/** Explains a feature. The colour that callers give is made for a dark ground. */
const HelpDescPanel = dialog((_, html: string, title: string) => ({ title, rows: [{ html }] }));

export default { 'sub.help.view.HelpDescPanel': HelpDescPanel } satisfies Screens;
