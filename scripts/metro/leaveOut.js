const { readFileSync } = require('node:fs');

const statements = /^(?:im|ex)port\s+(?!type\b)([^;'"]+?)\s+from\s+['"]([^'"]+)['"]/gm;
const ownExports = /^export\s+(?:async\s+)?(?:const|function|class)\s+(\w+)/gm;

/** The names that a source lists of a file, each as `[theirs, ours]`; "*" stands for all of them. */
const namesOf = (source, file) =>
  [...source.matchAll(statements)]
    .filter(([, , from]) => from === file)
    .flatMap(([, list]) => list.replace(/\/\/.*/g, '').split(/[{},]/))
    .map((name) => name.trim().split(/\s+as\s+/))
    .filter(([name]) => name && !name.startsWith('type '))
    .map(([theirs, ours = theirs]) => [theirs, ours]);

const packageOf = (path = '') =>
  /.*\/node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(path.replaceAll('\\', '/'))?.[1] ?? '';

/**
 * Leaves files of packages out of a build, and stops the build when anything in it uses what they held.
 *
 * `unused` are files that the entry of a package (`from`) only passes on. The names that go with them are read from
 * that entry, and looked for wherever the package is imported. `use` finds in the app's own files what has no such
 * name. `scripts` are files that would run before all others, by their path.
 */
function leaveOut(config, { unused, scripts }) {
  const { resolveRequest } = config.resolver;
  const { customSerializer } = config.serializer;
  const lost = {};

  config.resolver.resolveRequest = (context, name, platform) => {
    const resolve = () => (resolveRequest ?? context.resolveRequest)(context, name, platform);
    const entry = context.originModulePath;
    const found = unused.find((each) => each.name.test(name) && each.from.test(entry.replaceAll('\\', '/')));
    if (!found) return resolve();
    if (found.use) return { type: 'empty' };
    const names = namesOf(readFileSync(entry, 'utf8'), name).flatMap(([, ours]) =>
      ours === '*'
        ? [...readFileSync(resolve().filePath, 'utf8').matchAll(ownExports)].map(([, own]) => own)
        : [ours],
    );
    names.forEach((each) => (lost[packageOf(entry)] ??= new Set()).add(each));
    return { type: 'empty' };
  };

  const findUses = ({ path, dependencies, getSource }) => {
    const source = getSource().toString();
    const own = packageOf(path);
    const uses = own ? [] : [...unused, ...scripts].flatMap(({ use }) => use?.exec(source)?.[0] ?? []);
    for (const { absolutePath, data } of dependencies.values()) {
      const gone = lost[packageOf(absolutePath)];
      if (!gone || packageOf(absolutePath) === own) continue;
      const listed = namesOf(source, data.name).map(([theirs]) => theirs);
      // Who loads the whole package may use each name that stands in the file.
      const isWhole = listed.length === 0 || listed.includes('*');
      uses.push(...(isWhole ? source.match(/\w+/g) : listed).filter((name) => gone.has(name)));
    }
    return uses.map((use) => `${path} uses "${use}"`);
  };

  const serialize = (entry, scriptsBefore, graph, options) => {
    const uses = [...graph.dependencies.values()].flatMap(findUses);
    if (uses.length > 0) {
      throw new Error(`metro.config.js leaves out what this build needs:\n${[...new Set(uses)].join('\n')}`);
    }
    const kept = scriptsBefore.filter(({ path }) => !scripts.some(({ file }) => path.endsWith(file)));
    return customSerializer(entry, kept, graph, options);
  };
  config.serializer.customSerializer = Object.assign(serialize, customSerializer);
  return config;
}

module.exports = { leaveOut };
