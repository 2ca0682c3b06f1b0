import { Fragment } from 'react';

/** A browser keeps its own buttons to itself. */
export const PageFoot = Fragment;
export const useFootBar = (): void => undefined;
