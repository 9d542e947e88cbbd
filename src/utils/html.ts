import purify from 'dompurify'

const forms = ['form', 'input', 'button', 'select', 'option', 'optgroup', 'datalist', 'textarea']
const popups = ['popover', 'popovertarget', 'popovertargetaction', 'command', 'commandfor']

/**
 * HTML that can't run, frame, ask for anything or rise above its page: the only kind that is shown or edited. Where
 * it stands, the class `html-text` keeps it in its box and `guardLinks` keeps the app in its window.
 */
export const cleanHtml = (html?: string | null): string =>
  purify.sanitize(html ?? '', {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'map', 'area', 'dialog', ...forms],
    FORBID_ATTR: ['usemap', 'for', ...popups],
    ADD_ATTR: ['target'],
  })
