const preset = require('jest-expo/jest-preset');

/** Packages whose phone form is untranslated modern JavaScript, beside those the preset knows. */
const modern = 'immer|@reduxjs/toolkit|redux|redux-thunk|reselect';

module.exports = {
  preset: 'jest-expo',
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/', '/build/'],
  // The first test of a file also pays for loading React Native, which a busy machine takes its time for.
  testTimeout: 30_000,
  setupFiles: ['<rootDir>/jest.setup.js'],
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) => pattern.replace('(?!', `(?!${modern}|`)),
};
