export * from './startProcess'
export * from './useLeave'
