export * from './json-text';
export * from './operations';
export * from './records';
export * from './rules';
export * from './stamped';
