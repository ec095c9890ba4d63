module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    // Node runs the tests without loaders for `import()`.
    plugins: isTest ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
