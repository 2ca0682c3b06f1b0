jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
// Tests run as a phone without a keystore, so that stored records stay in sight.
jest.mock('./platform/secure-store', () => ({ secureStore: { available: false } }));
// The icon font loads late and would redraw components outside of the tests' control.
jest.mock('@expo/vector-icons/Ionicons', () => 'Ionicons');
