import tseslint from 'typescript-eslint';
import hooks from 'eslint-plugin-react-hooks';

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
  ...Object.entries(forbidden).map(([files, folders]) => ({
    files: [files],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex: `^(\\.\\./)+(${folders.join('|')})(/|$)`,
              message: 'This folder may not import from there; see CONTRIBUTING.md.',
              // Parameters of pages are typed with the back-end's records.
              allowTypeImports: files === 'core/**',
            },
          ],
        },
      ],
    },
  })),
  { files: ['demo/**', 'scripts/**', 'e2e/**'], rules: { 'no-console': 'off' } },
  // The fixtures' `use` is Playwright's, not React's.
  { files: ['e2e/**'], rules: { 'react-hooks/rules-of-hooks': 'off' } },
);
