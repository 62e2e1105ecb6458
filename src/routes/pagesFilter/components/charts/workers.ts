// The addresses of the worker scripts that lay charts out. Vite makes these exports, so lint can't find them.
/* oxlint-disable import/default */
import ranks from './paths/ranks.worker?worker&url'
import forces from './relations/forces.worker?worker&url'

export { forces, ranks }
