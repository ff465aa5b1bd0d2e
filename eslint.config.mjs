/*
 * Builds the lint rules that keep the parts of `src/` apart and dates in one format per region.
 * The list of layers and the folders found under `src/Scenes` are turned into import zones, each
 * with a message that says where the code should go instead. These zones then feed one rule in the
 * exported configuration, so a change of the layering is made in the list and not in the rule.
 */
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import importX from 'eslint-plugin-import-x';
import reactHooks from 'eslint-plugin-react-hooks';
import { readdirSync } from 'node:fs';
import tseslint from 'typescript-eslint';

/**
 * The layers of `src/`, lowest first. Each may import itself and the ones before it. The shell and the session
 * stand side by side: the shell starts sessions, and session actions turn pages; the circle check keeps them apart.
 */
const layers = [
  ['platform'],
  ['core'],
  ['localisation'],
  ['components'],
  ['navigation', 'session'],
  ['Scenes'],
];

/**
 * Looked up by layer name, so a new layer below the top needs an entry here. The top one has none,
 * because nothing lies above it.
 */
const advice = {
  platform: 'src/platform is a thin seam over the phone: move app logic up into core.',
  core: 'core imports nothing from above: take it through src/core/parts.ts, which the entry fills.',
  localisation: 'localisation knows only core.',
  components: 'The UI kit takes what it shows as props; it knows no page and no feature.',
  navigation: 'Only the page registry imports screens.',
  session: 'src/session is shared by all features and imports none of them.',
};

/**
 * Forbids each layer to import from those after it: for `core` that is everything from
 * `localisation` to `Scenes`. Layers in the same row get no zone against each other. The page
 * registry is left out of the targets because it has to import the screens.
 */
const directions = layers.slice(0, -1).flatMap((names, position) =>
  names.map((layer) => ({
    target: `./src/${layer}/**/!(pageRegistry.ts|pageRegistry.tsx)`,
    from: layers
      .slice(position + 1)
      .flat()
      .map((above) => `./src/${above}/**/*`),
    message: advice[layer],
  })),
);

/**
 * Read from disk when the configuration loads, so a new feature folder gets its zone without an
 * edit here.
 */
const features = readdirSync(new URL('src/Scenes', import.meta.url));
/**
 * `except` is relative to `from`: a feature may import its own folder but no other under
 * `src/Scenes`.
 */
const betweenFeatures = features.map((feature) => ({
  target: `./src/Scenes/${feature}`,
  from: './src/Scenes',
  except: [`./${feature}`],
  message: 'A feature never imports another: move what both need to src/session, src/components or src/core.',
}));

/**
 * Later entries override earlier ones for the same files, so the exceptions for tests and scripts
 * must stay below the rules they switch off. The date pattern catches "DD/MM/YYYY" and "h:mm A"
 * but lets "YYYY-MM-DD" and "HH:mm" pass; a lone "L" is caught only as an argument of `format`,
 * since it could be any text elsewhere.
 */
export default tseslint.config(
  { ignores: ['node_modules', 'dist', '.expo', 'ios', 'android', 'modules/*/ios', 'modules/*/android'] },
  ...tseslint.configs.recommended,
  {
    files: ['**/*.{ts,tsx}'],
    plugins: { 'import-x': importX, 'react-hooks': reactHooks },
    settings: {
      'import-x/resolver-next': [createTypeScriptImportResolver({ project: './tsconfig.json' })],
      'import-x/parsers': { '@typescript-eslint/parser': ['.ts', '.tsx'] },
    },
    rules: {
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'warn',
      'import-x/no-cycle': ['error', { ignoreExternal: true, allowUnsafeDynamicCyclicDependency: true }],
      'import-x/no-restricted-paths': ['error', { zones: [...directions, ...betweenFeatures] }],
      '@typescript-eslint/no-explicit-any': 'off',
      '@typescript-eslint/no-unused-vars': [
        'error',
        {
          argsIgnorePattern: '^_',
          varsIgnorePattern: '^_',
          caughtErrorsIgnorePattern: '^_',
          ignoreRestSiblings: true,
        },
      ],
      '@typescript-eslint/no-require-imports': 'off',
    },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/core/dates.ts', '**/*.test.{ts,tsx}'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          // Patterns with an order or with AM and PM; "YYYY-MM-DD" and "HH:mm" are for machines.
          selector:
            ':not(CallExpression[callee.property.name="formatDay"]) > ' +
            'Literal[value=/^(?!YYYY-)(L{2,4}|LTS?|.*(\\bD[Do]?\\b.*\\bMM|\\bMM+\\b.*\\b(D|YY)|\\bh+:mm).*)$/], ' +
            'CallExpression[callee.property.name="format"] > Literal[value="L"]',
          message:
            'Each region writes dates and times its own way: show them with formatDay and formatTime of ' +
            'DateTimeHelper, and send them with toDay and toServer.',
        },
      ],
    },
  },
  { files: ['**/*.test.{ts,tsx}', 'scripts/**'], rules: { 'import-x/no-restricted-paths': 'off' } },
  // Tools load these as CommonJS.
  { files: ['**/*.js'], rules: { '@typescript-eslint/no-require-imports': 'off' } },
);
