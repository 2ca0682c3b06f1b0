module.exports = {
  preset: 'jest-expo',
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/', '/build/'],
  setupFiles: ['<rootDir>/jest.setup.js'],
};
