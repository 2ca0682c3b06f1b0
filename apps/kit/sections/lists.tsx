export const Lists = () => null;
