import type { Permission } from './permissions';

/** A browser asks by itself, at the moment it opens the camera or the files. */
export const firstRefused = async (..._wanted: Permission[]): Promise<Permission | undefined> => undefined;

/** Browsers keep their settings to themselves. */
export const openSettings = async (): Promise<void> => {};
