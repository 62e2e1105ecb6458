// The URLs of the scripts that compute the layout of charts in a worker. The linter doesn't know that Vite turns an
// import with `?worker&url` into a URL.
/* oxlint-disable import/default */
import ranks from './paths/ranks.worker?worker&url'
import forces from './relations/forces.worker?worker&url'

export { forces, ranks }
