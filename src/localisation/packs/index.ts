import type { LanguageCode } from '../languages';
import en, { type TranslationPack } from './en';
import type { ScreenPack } from './screens';

export type { TranslationPack };

/** English is built in; every other pack loads when its language is first asked for. */
export const packs: Record<LanguageCode, () => Promise<{ default: TranslationPack; screens?: ScreenPack }>> =
  {
    en: async () => ({ default: en }),
    de: () => import('./de'),
    es: () => import('./es'),
    fr: () => import('./fr'),
    it: () => import('./it'),
    ja: () => import('./ja'),
    nl: () => import('./nl'),
    zh: () => import('./zh'),
    id: () => import('./id'),
    ms: () => import('./ms'),
    ko: () => import('./ko'),
    th: () => import('./th'),
    vi: () => import('./vi'),
  };
