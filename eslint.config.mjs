/*
 * Sets the rules of the code base, most of all which folder may import from which. The table
 * `forbidden` is turned into patterns for relative imports, one entry per folder, with further
 * entries that keep pages apart. Other entries keep browser globals and unsuitable components out
 * of code for phones. Where entries overlap, the later one decides.
 */
import tseslint from 'typescript-eslint';
import hooks from 'eslint-plugin-react-hooks';
import globals from 'globals';

/** What each folder may not import: everything above it, and other pages. */
const forbidden = {
  'platform/**': ['core', 'api', 'zokit', 'apps', 'src', 'shell', 'demo', 'e2e'],
  'core/**': ['api', 'zokit', 'apps', 'src', 'shell', 'demo', 'e2e'],
  'api/**': ['zokit', 'apps', 'src', 'shell', 'demo', 'e2e'],
  'zokit/**': ['apps', 'src', 'shell', 'demo', 'e2e'],
  'apps/**': ['apps', 'src', 'shell', 'demo', 'e2e'],
  'src/pages/**': ['apps', 'src', 'shell', 'demo', 'e2e'],
  'shell/**': ['demo', 'e2e'],
  'demo/**': ['zokit', 'apps', 'src', 'shell', 'e2e'],
};

/** What phones have of a browser's globals. */
const onPhones = new Set(
  `AbortController AbortSignal Blob DOMException File FileReader FormData Headers ReadableStream Request Response TextDecoder
  TextEncoder URL URLSearchParams WebSocket XMLHttpRequest atob btoa cancelAnimationFrame clearInterval clearTimeout console
  fetch performance queueMicrotask requestAnimationFrame setInterval setTimeout structuredClone`.split(/\s+/),
);
/** Typed as if they were everywhere, so that a misspelt `status` or `name` would otherwise compile. */
const browserOnly = Object.keys(globals.browser).filter((name) => !onPhones.has(name));

/**
 * Makes an entry for one set of files. When two entries set the same rule for a file, the later
 * options replace the earlier ones instead of adding to them, so everything that applies to the
 * files has to be passed in one call.
 */
const mayNot = (files, ...patterns) => ({
  files: [files],
  rules: { '@typescript-eslint/no-restricted-imports': ['error', { patterns }] },
});

const above = (files) => ({
  regex: `^(\\.\\./)+(${forbidden[files].join('|')})(/|$)`,
  message: 'This folder may not import from there. Pages open each other with `goTo` of `core/pages.ts`; see CONTRIBUTING.md.',
});

/** For files at this depth below the folder of all pages: what lies beside their page's own folder is another page. */
const otherPages = (depth) => ({
  regex: `^(\\.\\./){${depth}}(?!\\.\\.)`,
  message: 'A page never imports another: open it with `goTo` of `core/pages.ts`, and move what both need to `zokit/`.',
});

/**
 * The order counts. The entries for pages come after those for folders and replace them, which is
 * why they repeat `above`. Depth 2 covers files like `apps/goods/parts/row.tsx`: there
 * `../../cart` is another page and caught, `../price` stays within the page, and `../../../zokit`
 * climbs further and is left to `above`. Packages are restricted by the plain
 * `no-restricted-imports`, folders by the TypeScript rule, so neither replaces the other.
 * Exceptions such as `no-console` for `demo` have to stay behind the general rule.
 */
export default tseslint.config(
  { ignores: ['node_modules', 'dist', 'build', 'android', 'ios', '.expo', '*.config.js', 'jest.setup.js'] },
  ...tseslint.configs.recommended,
  {
    plugins: { 'react-hooks': hooks },
    rules: {
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'error',
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_', caughtErrors: 'none' }],
      '@typescript-eslint/no-require-imports': 'off',
      'no-console': 'error',
    },
  },
  {
    files: ['**/*.ts', '**/*.tsx'],
    ignores: ['**/*.test.ts', '**/*.test.tsx'],
    languageOptions: { parserOptions: { projectService: true } },
    rules: { '@typescript-eslint/no-floating-promises': 'error' },
  },
  ...Object.keys(forbidden).map((files) => mayNot(files, above(files))),
  ...['apps', 'src/pages'].flatMap((pages) =>
    [1, 2, 3].map((depth) => mayNot(`${pages}/${'*/'.repeat(depth)}*`, above(`${pages}/**`), otherPages(depth))),
  ),
  {
    files: ['index.ts', '{shell,apps,src,zokit,api,core,platform}/**'],
    ignores: ['**/*.web.ts', '**/*.web.tsx'],
    rules: {
      'no-restricted-globals': [
        'error',
        ...browserOnly.map((name) => ({ name, message: 'Phones lack it: it belongs in a `.web.ts` module of `platform/`.' })),
      ],
    },
  },
  {
    ignores: ['platform/**', '**/*.test.tsx'],
    rules: {
      'no-restricted-imports': [
        'error',
        { name: 'react-native-webview', message: 'Browsers lack it: use `zokit/web/`.' },
        {
          name: 'react-native',
          importNames: ['Pressable', 'TouchableOpacity', 'TouchableHighlight', 'TouchableWithoutFeedback', 'TouchableNativeFeedback'],
          message: 'The second tap of a double one would press what the first has brought: use `Touch` of `zokit/basic/`.',
        },
        { name: 'react-native', importNames: ['Modal'], message: 'iPhones show one at a time: use `Sheet`, `Overlay` or `Layer` of `zokit/overlay/`.' },
      ],
    },
  },
  {
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: ':matches(JSXIdentifier, Identifier)[name="dangerouslySetInnerHTML"]',
          message: 'HTML text could run scripts in the client: show it with `zokit/web/html-view.tsx`.',
        },
      ],
    },
  },
  { files: ['demo/**', 'scripts/**', 'e2e/**'], rules: { 'no-console': 'off' } },
  // The fixtures' `use` is Playwright's, not React's.
  { files: ['e2e/**'], rules: { 'react-hooks/rules-of-hooks': 'off' } },
);
