const { createHash } = require('node:crypto');

/**
 * Modules that several features use go into one file, which the page would load before anything else. It grows
 * with every feature, and the login page needs none of it: here it is taken off the page. `asyncRequire.js`
 * loads it before the first `import()` that does.
 */
function withLateSharedCode(config) {
  const { customSerializer } = config.serializer;
  const serialize = async (entry, preModules, graph, options) => {
    const result = await customSerializer(entry, preModules, graph, options);
    const scripts = result.artifacts?.filter(({ type }) => type === 'js') ?? [];
    const shared = scripts.find(({ filename }) => /\/__common-[^/]*\.js$/.test(filename));
    const first = scripts.find(({ metadata }) => metadata.requires?.includes(shared?.filename));
    if (!shared || !first) return result;

    const held = new Set(shared.metadata.modulePaths);
    const importsOf = ({ metadata }) =>
      metadata.modulePaths.flatMap((path) => [
        ...(graph.dependencies.get(path)?.dependencies.values() ?? []),
      ]);
    const ofShared = (script) => importsOf(script).filter(({ absolutePath }) => held.has(absolutePath));

    const address = ({ filename }) => `/${filename}`;
    const sharedCode = {
      file: address(shared),
      users: scripts.filter((script) => script !== shared && ofShared(script).length).map(address),
      modules: ofShared(first).map(({ absolutePath }) => options.createModuleId(absolutePath)),
    };
    shared.metadata.isAsync = true;
    first.metadata.requires = first.metadata.requires.filter((name) => name !== shared.filename);
    first.source = `globalThis.sharedCode=${JSON.stringify(sharedCode)};\n${first.source}`;
    // Browsers keep a file for good under its name.
    const hash = createHash('md5').update(first.source).digest('hex');
    first.filename = first.filename.replace(/-[0-9a-f]{32}\.js$/, `-${hash}.js`);
    return result;
  };
  config.serializer.customSerializer = Object.assign(serialize, customSerializer);
  return config;
}

module.exports = { withLateSharedCode };
