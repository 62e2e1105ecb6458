// The URLs of the worker scripts that compute the layout of charts. Vite turns each URL into a default export, so the
// linter doesn't find this export in the file.
/* oxlint-disable import/default */
import ranks from './paths/ranks.worker?worker&url'
import forces from './relations/forces.worker?worker&url'

export { forces, ranks }
