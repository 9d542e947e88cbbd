/** The phone's shell puts this on the window before the first script runs. */
const shell = (globalThis as { Capacitor?: { getPlatform(): string } }).Capacitor

export const platform = (shell?.getPlatform() ?? 'web') as 'android' | 'ios' | 'web'
export const onPhone = platform !== 'web'
