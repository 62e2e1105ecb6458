import { useRecentSearches } from '@/components/search/useRecentSearches'

type Options = Parameters<typeof useRecentSearches>[2]

/**
 * The recent searches of the credit search or a debtor lookup. For these searches, the server expects the codes `type`
 * and `subType` as texts, not as numbers.
 */
export const useSearchedWords = (path: string, subType: number, options?: Options) =>
  useRecentSearches(path, subType, {
    fields: { type: '2' },
    textIn: 'name',
    toast: '',
    deletion: ids => ({
      path: '/user/api/v1/user/batchDeleteSearch',
      data: { ids, type: '2', subType: String(subType) },
    }),
    ...options,
  })
