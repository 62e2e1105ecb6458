/*
 * Expands compact lists of words into an object that maps picture names to SVG texts. The work
 * happens once, on import: each group's colour is combined with each of its words, and `icon`
 * wraps the outline in an `<svg>` of that colour. The list of served pictures spreads the result
 * into its own entries, from which the PNG files are drawn.
 */
import { icon } from './markup.mjs'

/**
 * The icons of an enterprise's kinds of records, grouped by colour. For example, `gsxx:building` makes the picture
 * "gsxx" from the icon "building".
 */
// prettier-ignore
const groups = [
  // 基本信息
  ['blue', `
    gsxx:building gdxx:chart-pie fddbr:id zycy:users dytz:coins bgxx:exchange qynb:report gszzgs:speakerphone fzjg:sitemap zzsyr:user-heart
    sjkzr:crown zp:user-search glfwd:link xtgd:heart-handshake kzqy:steering-wheel jjcgqy:affiliate cwsj:chart-bar xwyq:news qqglqy:world
    ysgx:zoom-question
  `],
  // 法律诉讼
  ['risk', `
    sfaj:gavel sxbzxr:user-off bzxr:user-scan xzgxf:credit-card-off zbaj:folder-off cjws:scale laxx:folder-open ktgg:calendar-event
    fwgg:building-bank sdgg:send pccz:recycle gqdj:snowflake sfpw:home-hand xjpg:calculator sqtj:messages xzcj:plane-off ccxsgg:moneybag
  `],
  // 经营风险
  ['risk', `
    htwy:file-broken jzfx:swords hzfx:unlink xzcf:hand-stop jyyc:alert-triangle yzwfhs:alert-octagon hbcf:leaf qsgg:receipt-tax
    sswf:receipt-off hmd:ban dbxx:shield-check fqcz:chart-donut-3 gqzy:chart-pie-3 dcdy:truck tddy:map-lock jyzx:eraser zxba:archive
    qsxx:abacus ldzc:helmet zfyt:message-report rjwg:bug wzrj:barrier-block cpzh:truck-return gscg:bell-exclamation
  `],
  // 知识产权
  ['teal', `
    sbxx:registered sbws:rubber-stamp zlxx:bulb gjzl:world-star jcdlfb:cpu zzq:copyright bawz:world-www bzxx:ruler-measure
    appxcx:device-mobile wxwb:brand-wechat ksdy:brand-tiktok sytxjy:license zscqcz:lock
  `],
  // 经营信息
  ['violet', `
    ztb:target-arrow zzzs:certificate jzds:chess-knight qzbd:user-question jckxy:ship xypj:thumb-up zqxx:ticket
    xzxkzs:rosette-discount-check ccjc:clipboard-check cpcc:microscope jysp:shopping-bag gmjj:chart-candle dxxk:access-point
    gys:building-factory-2 kh:address-book ggsc:ad-2 ssjcc:arrows-shuffle nsrzz:receipt-yuan cqjy:key zcpm:hammer fjqy:map-pin qypf:gauge
    tyfx:chart-dots spaq:apple jmhzp:perfume sbbd:trophy ry:award yxsp:device-gamepad-2
  `],
  // 企业发展
  ['green', `
    rzxx:cash hxry:user-star qyyw:puzzle jpxx:layers-difference tzjg:coin-yuan smjj:wallet smjjgl:briefcase kjcg:atom zfgg:building-arch
    zfjlxm:gift qygg:clipboard-text
  `],
  // 历史信息
  ['amber', `
    gsxxcs:building fddbrcs:id dwtz:coins gdxxcs:chart-pie gdjx:flip-vertical zyrycs:users jyyccs:alert-triangle yzwfcs:alert-octagon
    qsggcs:receipt-tax sxbzxrcs:user-off bzxrcs:user-scan zbajcs:folder-off xzgxfcs:credit-card-off sdgghs:send xzcfcs:hand-stop
    dcdycs:truck xzxk:rosette-discount-check ccjccs:clipboard-check gqczcs:chart-donut-3 gqdjcs:snowflake zscqczcs:lock sbxxcs:registered
    zlxxcs:bulb rycs:award bawzcs:world-www ssjcccs:arrows-shuffle
  `],
]

/**
 * `trim` is needed because the lists begin and end with line breaks: an empty word would have no
 * outline, and `icon` would throw. An outline that the icon set lacks throws too, so a typing
 * error stops the import. If a file name occurs twice, the later group wins without a warning, but
 * several files may share an outline, as `gsxx` and `gsxxcs` do.
 */
export const dimensionIcons = Object.fromEntries(
  groups.flatMap(([colour, names]) =>
    names
      .trim()
      .split(/\s+/)
      .map(name => {
        const [file, outline] = name.split(':')
        // In the blue group, `gsxx:building` gives the key `detail/icon/gsxx` and a blue picture
        // of 72 × 72. The key has no extension, because `.png` is added when the picture is saved.
        return [`detail/icon/${file}`, icon(72, colour, outline)]
      }),
  ),
)
