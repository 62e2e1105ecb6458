// The addresses of the code that lays graphs out. The build makes these exports, which lint can't see.
/* oxlint-disable import/default */
import ranks from './paths/ranks.worker?worker&url'
import forces from './relations/forces.worker?worker&url'

export { forces, ranks }
