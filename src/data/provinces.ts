/**
 * Shortens the full name of a province: "浙江" for "浙江省". Empty for any other text. This function is in a file of its
 * own, so that pages needn't load the large region tree for it.
 */
export const provinceShortName = (name?: string | null) =>
  /^(.+?)(省|市|(壮族|回族|维吾尔)?自治区|特别行政区)$/.exec(name ?? '')?.[1] ?? ''
