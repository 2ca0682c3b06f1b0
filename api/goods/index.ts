export * from './categories';
export * from './detail';
export * from './lists';
export * from './operations';
export * from './records';
export * from './rules';
