// Parts of the error-reporting library that come without types.
declare module '@bugsnag/plugin-expo-app' {
  // Imported inside the declaration: an import at the top would make the file a module, and these
  // blocks would then only extend modules that already have types.
  const plugin: import('@bugsnag/core').Plugin;
  export default plugin;
}
declare module '@bugsnag/plugin-expo-device' {
  const plugin: import('@bugsnag/core').Plugin;
  export default plugin;
}
declare module '@bugsnag/plugin-react-native-global-error-handler' {
  // A function that makes the plugin, so it must be called; the device part above is the plugin
  // itself.
  const create: () => import('@bugsnag/core').Plugin;
  export default create;
}
declare module '@bugsnag/plugin-react-native-hermes' {
  const create: () => import('@bugsnag/core').Plugin;
  export default create;
}
declare module '@bugsnag/plugin-react-native-unhandled-rejection' {
  const plugin: import('@bugsnag/core').Plugin;
  export default plugin;
}
declare module '@bugsnag/delivery-expo' {
  const createDelivery: (client: import('@bugsnag/core').Client) => object;
  export default createDelivery;
}
