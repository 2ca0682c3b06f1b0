/** In a browser's build, this module's script brings what many pages need; `metro.config.js` fills it. */
export {};
