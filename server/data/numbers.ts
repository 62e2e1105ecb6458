export const twoDecimals = (value: number) => Math.round(value * 100) / 100
