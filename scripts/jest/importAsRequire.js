/** Babel plugin for tests: jest runs CommonJS, which has no `import()`. */
module.exports = ({ template }) => ({
  visitor: {
    Import({ parentPath }) {
      const [source] = parentPath.node.arguments;
      parentPath.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${source}))`);
    },
  },
});
