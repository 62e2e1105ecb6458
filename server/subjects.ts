// The subjects of the sample API. Each has a folder of services, which its `index.ts` names, one a line.
// What they answer from is in `data/`: the country's enterprises and people on top, the rest in folders by subject.
export * as account from './account/index.ts'
export * as business from './business/index.ts'
export * as development from './development/index.ts'
export * as home from './home/index.ts'
export * as intellect from './intellect/index.ts'
export * as monitoring from './monitoring/index.ts'
export * as persons from './persons/index.ts'
export * as profile from './profile/index.ts'
export * as registers from './registers/index.ts'
export * as risks from './risks/index.ts'
export * as scan from './scan/index.ts'
export * as search from './search/index.ts'
