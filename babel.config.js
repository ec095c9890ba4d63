module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    // Jest doesn't support `import()` by default.
    plugins: isTest ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
