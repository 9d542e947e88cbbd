import purify from 'dompurify'

const forms = ['form', 'input', 'button', 'select', 'option', 'optgroup', 'datalist', 'textarea']
const popups = ['popover', 'popovertarget', 'popovertargetaction', 'command', 'commandfor']

purify.setConfig({
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'map', 'area', 'dialog', ...forms],
  // A detail's tabs find its sections by `data-tab`. By the last one the editor's library rebuilds what it has copied,
  // from any tag and attributes that it names.
  FORBID_ATTR: ['usemap', 'for', 'autoplay', ...popups, 'data-tab', 'data-pm-slice'],
  ADD_ATTR: ['target'],
})

// What no longer plays by itself needs a button.
purify.addHook('beforeSanitizeAttributes', element => {
  if (element.matches?.('[autoplay]')) element.setAttribute('controls', '')
})

/**
 * HTML that can't run, frame, ask for anything or rise above its page: the only kind that is shown or edited. Where
 * it stands, the class `html-text` keeps it in its box and `guardLinks` keeps the app in its window.
 */
export const cleanHtml = (html?: string | null): string => purify.sanitize(html ?? '')

/** Whether an element of such HTML may have the attribute. */
export const mayHave = (tag: string, name: string, value: string) => purify.isValidAttribute(tag, name, value)
