// React Native asks its old renderer, which can't draw on the phones of today any more, for a few look-ups that the
// new one has word for word. This stands in for the old one, whose code is a twelfth of the whole app.
const renderer = require('react-native/Libraries/Renderer/implementations/ReactFabric-prod');

module.exports = {
  ...renderer,
  // React batches by itself since version 18.
  unstable_batchedUpdates: (work, argument) => work(argument),
};
