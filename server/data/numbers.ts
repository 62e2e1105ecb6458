export const twoDecimals = (value: number) => Math.round(value * 100) / 100

/** `percent` per cent of an amount, rounded to two decimals. */
export const portion = (amount: number, percent: number) => Math.round(amount * percent) / 100

/** Converts yuan to units of 10,000 yuan, rounded to two decimals. */
export const fromYuan = (yuan: number) => Math.round(yuan / 100) / 100
