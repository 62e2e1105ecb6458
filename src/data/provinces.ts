/** "浙江" for "浙江省", without the weight of the region tree. What is no province's full name has none. */
export const provinceShortName = (name?: string | null) =>
  /^(.+?)(省|市|(壮族|回族|维吾尔)?自治区|特别行政区)$/.exec(name ?? '')?.[1] ?? ''
