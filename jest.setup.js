jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
// Tests run as a phone without a keystore, so that stored records stay in sight.
jest.mock('./platform/secure-store', () => ({ secureStore: { available: false } }));
// The icon font loads late and would redraw components outside of the tests' control.
jest.mock('@expo/vector-icons/Ionicons', () => 'Ionicons');

// What a test waits for takes its time on a busy machine. Set here, and not by an import that tests of logic would pay for.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 10_000 });
  return library;
});

// Whatever a test doesn't answer itself stays without an answer, also where a demo shop runs on this computer.
globalThis.fetch = () => Promise.reject(new TypeError('Tests have no network'));
