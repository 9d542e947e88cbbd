/*
 * Mounts the content field in a form beside a save bar, with a text that carries a class name of
 * its own, and checks that the text appears while the button stays visible.
 */
import { mount } from '#tests/mount'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { h } from 'vue'
import ContentField from './ContentField.vue'

test('a text leaves the form its buttons, whatever classes it brings along', async () => {
  const content = '<p>各位同事</p><p class="tools--docked">请周知</p>'
  const buttons = h('div', { class: 'save-bar' }, '保存')
  mount(() => h('div', { class: 'form' }, [h(ContentField, { record: { content } }), buttons]))
  await expect.element(screen.getByText('请周知')).toBeInTheDocument()
  await expect.element(screen.getByText('保存')).toBeVisible()
})
