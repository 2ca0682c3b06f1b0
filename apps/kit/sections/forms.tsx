export const Forms = () => null;
