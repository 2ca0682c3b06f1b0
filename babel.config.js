module.exports = (api) => {
  // Jest runs scripts of the older kind, which can't load a page on demand by themselves.
  const plugins = api.env('test') ? ['@babel/plugin-transform-dynamic-import'] : [];
  return { presets: ['babel-preset-expo'], plugins };
};
