const { getDefaultConfig } = require('expo/metro-config');

const { makeIconFont } = require('./scripts/icon-font');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('woff2');

// Settings are written into the translated modules, which outlive the build that made them.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = [config.cacheVersion, ...settings.sort()].join();

// A phone app that was built without its shop would look for it on the phone itself, and say that the network fails.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = (entryPoints, options, ...rest) => {
  if (!options.dev && options.platform !== 'web' && !process.env.EXPO_PUBLIC_SHOP_HOST) {
    throw new Error('Set EXPO_PUBLIC_SHOP_HOST to the address of the shop, in .env.local for example; see README.md.');
  }
  return getTransformOptions(entryPoints, options, ...rest);
};

// Two modules of the browser's components bring many others along that the first page has no use for.
config.resolver.resolveRequest = (context, name, platform) => {
  const asks = (module) => context.originModulePath.endsWith(module);
  // The navigation wants one component, and names them all.
  if (name === 'react-native-web/dist/index' && asks('/stack/lib/module/views/InteractionManager.js')) {
    return context.resolveRequest(context, require.resolve('./platform/interactions.web.ts'), platform);
  }
  // Lists that move are made by whoever needs one: `Animated.createAnimatedComponent(FlatList)`.
  if (/Animated(Flat|Section)List$/.test(name) && asks('/react-native-web/dist/vendor/react-native/Animated/Animated.js')) return { type: 'empty' };
  return context.resolveRequest(context, name, platform);
};

/** Stands between a copied module's path and the script it was copied for. */
const COPY = '\0';

/** Asks for all pages: for home at once, for each other one when the shared script is there. */
const ROUTES = require.resolve('./shell/routes.ts');
const HOME = require.resolve('./apps/main/index.tsx');
/** Empty in the source; its script is the shared one. */
const SHARED = require.resolve('./shell/shared-code.ts');

const isLoadedWith = (dependency) => dependency.absolutePath && !dependency.data.data.asyncType;

/**
 * Expo puts every module that two pages share into one script which the browser loads at the start, so the first page
 * would wait for the better part of the client. Here what a third of the pages need comes in a script that is fetched
 * after home. For the rest, each page that is loaded on demand gets copies of what it needs and the start doesn't have;
 * the first copy to arrive is the one that runs.
 */
function withOwnModules(entryFile, graph) {
  const modules = graph.dependencies;
  const neededBy = (path, found = new Set()) => {
    for (const dependency of modules.get(path).dependencies.values()) {
      if (!isLoadedWith(dependency) || found.has(dependency.absolutePath)) continue;
      found.add(dependency.absolutePath);
      neededBy(dependency.absolutePath, found);
    }
    return found;
  };
  const atStart = neededBy(entryFile).add(entryFile);
  /** What is loaded on demand, each with the modules that ask for it. */
  const askers = new Map();
  for (const [path, { dependencies }] of modules) {
    for (const { absolutePath, data } of dependencies.values()) {
      if (!absolutePath || !data.data.asyncType || atStart.has(absolutePath)) continue;
      askers.set(absolutePath, [...(askers.get(absolutePath) ?? []), path]);
    }
  }
  const pages = [...askers.keys()];
  const own = new Map(pages.map((page) => [page, [page, ...neededBy(page)].filter((path) => !atStart.has(path))]));

  const waitsForShared = (page) => page !== HOME && page !== SHARED && askers.get(page).every((path) => path === ROUTES);
  const waiting = pages.filter(waitsForShared);
  const uses = new Map();
  for (const path of waiting.flatMap((page) => own.get(page))) uses.set(path, (uses.get(path) ?? 0) + 1);
  const shared = new Set([...uses.keys()].filter((path) => !own.has(path) && uses.get(path) >= waiting.length / 3));
  for (const page of waiting) own.set(page, own.get(page).filter((path) => !shared.has(path)));
  own.set(SHARED, [SHARED, ...shared]);
  const needsShared = [...shared].map((path) => [path, { absolutePath: path, data: { name: path, data: {} } }]);

  const copies = new Map([...modules].filter(([path]) => atStart.has(path)));
  for (const [page, paths] of own) {
    const keyOf = (path) => (path === page ? page : path + COPY + page);
    for (const path of paths) {
      const module = modules.get(path);
      const needs = path === SHARED ? needsShared : [...module.dependencies];
      const dependencies = needs.map(([key, dependency]) => [
        key,
        isLoadedWith(dependency) && !atStart.has(dependency.absolutePath)
          ? { ...dependency, absolutePath: keyOf(dependency.absolutePath) }
          : dependency,
      ]);
      copies.set(keyOf(path), { ...module, dependencies: new Map(dependencies) });
    }
  }
  return { ...graph, dependencies: copies };
}

/** The first script names those of all pages, by hashes that can't be compressed: twelve digits are enough. */
const withShortNames = (text) => text.replace(/-([0-9a-f]{12})[0-9a-f]{20}(?=\.js)/g, '-$1');

const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = async (entryFile, preModules, graph, options) => {
  if (!options.serializerOptions?.splitChunks) return serialize(entryFile, preModules, graph, options);
  const built = await serialize(entryFile, preModules, withOwnModules(entryFile, graph), {
    ...options,
    createModuleId: (path, ...context) => options.createModuleId(path.split(COPY)[0], ...context),
  });
  const artifacts = built.artifacts.map((artifact) => ({
    ...artifact,
    filename: withShortNames(artifact.filename),
    source: withShortNames(artifact.source),
  }));
  return { ...built, artifacts };
};

module.exports = makeIconFont().then(() => config);
