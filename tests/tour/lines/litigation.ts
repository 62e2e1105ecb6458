/*
 * Lists the tour's visits to the litigation tabs, chosen by `sel`. Most are opened for the debtor,
 * whose records fill them, while a few leave `about` out. Tab 6 is visited again for `bank` to
 * show a list of 10000 records.
 */
import { notable } from '../../../server/data/enterprises.ts'
import { bank, line } from '../line'

const law = 'pagesLaw/lawIndex/lawIndex'
/**
 * Named after the option, so a visit can pass it in short form.
 */
const about = notable().debtor

// prettier-ignore
export default [
  line(`${law}?sel=0`, { about, shows: [/共\d+条股权冻结信息/, '万元人民币'] }),
  line(`${law}?sel=1`, { about, shows: [/共\d+条送达公告信息/, '当事人'] }),
  line(`${law}?sel=2`, { about, shows: [/共\d+条法院公告信息/, '公告人'] }),
  line(`${law}?sel=3`, { about, shows: [/共\d+条开庭公告信息/, '开庭时间'] }),
  line(`${law}?sel=4`, { about, shows: [/共\d+条司法拍卖信息/, '起拍价'] }),
  line(`${law}?sel=5`, { shows: [/共\d+条立案信息/, '立案日期'] }),
  line(`${law}?sel=6`, { about, shows: [/共\d+条终本案件信息/, '未履行比例'] }),
  line(`${law}?sel=6`, { as: 'bank', about: bank, shows: ['共10000条', '未履行比例'] }),
  line(`${law}?sel=7`, { shows: [/共\d+个裁判文书信息/, '裁判日期'] }),
  line(`${law}?sel=7`, { taps: [/^历史裁判文书/], shows: [/共\d+个历史裁判文书信息/, '裁判日期'] }),
  line(`${law}?sel=8`, { about, shows: ['涉案总金额', '限消令对象'] }),
  line(`${law}?sel=8&selIndex=1`, { about, shows: ['涉案总金额', '限消令对象'] }),
  line(`${law}?sel=9`, { about, shows: ['涉案总金额', /共\d+条失信被执行人信息/] }),
  line(`${law}?sel=10`, { about, shows: ['被执行总金额', /共\d+条被执行人信息/] }),
  line(`${law}?sel=11`),
  line(`${law}?sel=12`),
]
