import { $routes } from '@/common/taps/profiles'
import { figure, type Figure, type Value } from '@/components/records/figure'

/** A part of an answer whose fields are only shown. */
export type Fields = Record<string, Value>

/** The name of an enterprise: a link where it has an id. */
export const enterprise = (label: string, name: Value, pid: Value, none = '-'): Figure => ({
  label,
  text: figure(label, name, '', undefined, none).text,
  link: name && pid ? () => $routes.toEnterpriseDetail(String(pid)) : undefined,
})
