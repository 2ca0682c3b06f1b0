import { join } from 'node:path';
import { Platform } from 'react-native';

import { dependencies } from '../package.json';

interface Property {
  name: string;
  typeAnnotation: Type;
}
interface Type {
  type: string;
  options?: readonly unknown[];
  elementType?: Type;
  properties?: readonly Property[];
}

// What React Native generates the native side of views from.
const { combineSchemasInFileList } = require('@react-native/codegen/lib/cli/combine/combine-js-to-schema') as {
  combineSchemasInFileList: (folders: string[], platform: string) => { modules: Record<string, { components?: Record<string, { props: Property[] }> }> };
};
const folders = Object.keys(dependencies).flatMap((name) => {
  const folder = join(__dirname, '../node_modules', name);
  const source = require(join(folder, 'package.json')).codegenConfig?.jsSrcsDir;
  return source ? [join(folder, source)] : [];
});
const views = new Map(Object.values(combineSchemasInFileList(folders, Platform.OS).modules).flatMap(({ components }) => Object.entries(components ?? {})));

/** Colours and the like come in several forms, and count as right. */
const simple: Record<string, string> = {
  BooleanTypeAnnotation: 'boolean',
  StringTypeAnnotation: 'string',
  Int32TypeAnnotation: 'number',
  FloatTypeAnnotation: 'number',
  DoubleTypeAnnotation: 'number',
};

function fits(value: unknown, { type, options, elementType, properties }: Type): boolean {
  if (value === undefined || value === null) return true;
  if (options) return options.includes(value);
  if (elementType) return Array.isArray(value) && value.every((one) => fits(one, elementType));
  if (properties) return typeof value === 'object' && properties.every(({ name, typeAnnotation }) => fits((value as Record<string, unknown>)[name], typeAnnotation));
  return typeof value === (simple[type] ?? typeof value);
}

/** Properties that the native side of a view can't read, whatever its package's own types allow. */
export function misfits(view: string, given: Record<string, unknown>): string[] {
  const wrong = views.get(view)?.props.filter(({ name, typeAnnotation }) => !fits(given[name], typeAnnotation)) ?? [];
  return wrong.map(({ name, typeAnnotation }) => `${view}.${name} takes ${JSON.stringify(typeAnnotation)}, not ${JSON.stringify(given[name])}`);
}
