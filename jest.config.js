const preset = require('jest-expo/jest-preset');

/** Packages whose phone form is untranslated modern JavaScript, beside those the preset knows. */
const modern = 'immer|@reduxjs/toolkit|redux|redux-thunk|reselect';

const phone = {
  setupFiles: ['<rootDir>/jest.setup.js'],
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) => pattern.replace('(?!', `(?!${modern}|`)),
};

// The demo shop keeps the time of China.
process.env.TZ = 'Asia/Shanghai';

module.exports = {
  // The first test of a file also pays for loading React Native, which a busy machine takes its time for.
  testTimeout: 30_000,
  projects: [
    { ...phone, preset: 'jest-expo/ios', testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/', '/build/'] },
    // What differs between the phones shows when the pages are opened; logic is tested once.
    { ...phone, preset: 'jest-expo/android', roots: ['<rootDir>/phones'] },
  ],
};
