/** Asks a list from its start and the menus named anew, all with the filters of that moment. */
export function useReload<Name extends string>(list: { restart(): unknown }, menus: Record<Name, { load(): unknown }>) {
  return (...names: Name[]) => {
    void list.restart()
    for (const name of names) void menus[name].load()
  }
}
