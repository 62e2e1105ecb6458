export const twoDecimals = (value: number) => Math.round(value * 100) / 100

/** So many per cent of an amount, to two decimals. */
export const portion = (amount: number, percent: number) => Math.round(amount * percent) / 100

/** In 10,000 yuan, to two decimals. */
export const fromYuan = (yuan: number) => Math.round(yuan / 100) / 100
