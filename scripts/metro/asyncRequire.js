/**
 * Stands in for Expo's loader of late modules, fetching the shared file first if the module or its
 * bundle needs it.
 */
const asyncRequire = require('expo/internal/async-require-module');

/** `import()` of the app: see `lateSharedCode.js`, which alone sets `sharedCode`. */
function importLate(id, paths, name) {
  const { sharedCode, __loadBundleAsync: load } = globalThis;
  const needsShared =
    sharedCode && (sharedCode.modules.includes(id) || sharedCode.users.includes(paths?.[id]));
  return needsShared
    ? load(sharedCode.file).then(() => asyncRequire(id, paths, name))
    : asyncRequire(id, paths, name);
}

// Keeps the properties that Expo's function carries.
module.exports = Object.assign(importLate, asyncRequire);
