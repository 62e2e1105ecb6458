// The addresses of the worker scripts that lay charts out. Vite adds them as default exports, so lint doesn't find them
// in the files.
/* oxlint-disable import/default */
import ranks from './paths/ranks.worker?worker&url'
import forces from './relations/forces.worker?worker&url'

export { forces, ranks }
