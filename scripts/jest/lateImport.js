/** Babel plugin for tests: jest runs CommonJS, which has no `import()`. What comes is shaped as in the app's bundles. */
module.exports = ({ template }) => ({
  visitor: {
    Import({ parentPath }) {
      const [source] = parentPath.node.arguments;
      parentPath.replaceWith(
        template.expression.ast`Promise.resolve().then(() => {
          const found = require(${source});
          return found?.__esModule ? found : { ...found, default: found };
        })`,
      );
    },
  },
});
