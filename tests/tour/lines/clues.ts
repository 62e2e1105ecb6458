/*
 * Lists the tour's visits to the clue pages. Two of the change pages are opened with a whole clue
 * as `key`, which is requested from the API by its type; the other pages get no query.
 */
import { answer, full, line } from '../line'

/**
 * Takes the first clue of the answer. If the list is empty, `key` is undefined and the page gets
 * no clue to show.
 */
const clueOf = async (clueType: string) => ({
  key: (await answer('POST', '/vqr/estate/clue/selectEstateClueContentList', { clueType, relevanceObjectType: 1 }))
    .pageDate.list[0],
})

// prettier-ignore
export default [
  line('pagesClues/propertyClue/propertyClue', { shows: ['线索解析', /共\d+条线索/] }),
  line('pagesClues/propertyClue/propertyClue', { taps: ['财产监控'], shows: ['全选76', /股东\|持股比例/] }),
  line('pagesCheckPersonnel/propertyClue/propertyClue', { shows: [`担任股东：${full.name}`, /共\d+条线索/] }),
  line('pagesClues/shareholderChange/shareholderChange', { query: () => clueOf('100205'), shows: [full.name, '股东退出', '股东新增'] }),
  line('pagesClues/businessStatusChange/businessStatusChange', { query: () => clueOf('120401'), shows: [full.name, full.form.name] }),
  line('pagesClues/shareChange/shareChange', { shows: '股份下降' }),
  line('pagesClues/capitalChange/capitalChange', { shows: '登记机关' }),
]
