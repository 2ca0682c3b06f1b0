export const Basics = () => null;
