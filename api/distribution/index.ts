export * from './operations';
export * from './performance';
export * from './records';
export * from './rules';
