import { ask } from './ask'

/** Lets the user choose one of a few actions; undefined when none was chosen. */
export async function chooseAction(actions: string[]): Promise<string | undefined> {
  const { default: choice } = await import('./ActionChoice.vue')
  return ask(choice, { actions })
}
