/** The bytes in the app's cache directory. A browser keeps its cache to itself. */
export const cacheSize = async () => 0

export async function clearCache() {}
