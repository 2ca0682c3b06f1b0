export const Business = () => null;
