const preset = require('jest-expo/jest-preset');

/** Packages whose phone form is untranslated modern JavaScript, beside those the preset knows. */
const modern = 'immer|@reduxjs/toolkit|redux|redux-thunk|reselect';

module.exports = {
  preset: 'jest-expo',
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/', '/build/'],
  setupFiles: ['<rootDir>/jest.setup.js'],
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) => pattern.replace('(?!', `(?!${modern}|`)),
};
