import type { StyleValue } from 'vue'
import type { IconName } from '../icon/Icon.vue'
import './input.css'

/** How an input may look. Every control with a one-line input takes these and hands them on. */
export interface InputStyleProps {
  placeholder?: string | number
  placeholderClass?: string
  placeholderStyle?: StyleValue
  inputAlign?: 'left' | 'center' | 'right'
  fontSize?: string | number
  color?: string
  prefixIcon?: IconName | ''
  prefixIconStyle?: StyleValue
  suffixIcon?: IconName | ''
  suffixIconStyle?: StyleValue
  border?: 'surround' | 'bottom' | 'none'
  shape?: 'square' | 'circle'
  customStyle?: StyleValue
}

type Attributes = Record<string, unknown>

function styleOf({ fontSize, color, inputAlign, placeholderStyle }: InputStyleProps) {
  if (!(fontSize || color || inputAlign || placeholderStyle)) return
  return {
    fontSize: fontSize && `${parseFloat(String(fontSize))}px`,
    color,
    textAlign: inputAlign,
    '--placeholder': /color:\s*([^;]+)/.exec(String(placeholderStyle ?? ''))?.[1],
  }
}

/** The box's class and style. A form has dozens of boxes without a style: they get no such attribute. */
export function boxOf(look: InputStyleProps & { disabled?: boolean }, attrs: Attributes) {
  const { border = 'surround', shape = 'square', disabled, customStyle } = look
  const style = [styleOf(look), customStyle, attrs.style as StyleValue].filter(Boolean)
  const classes = ['input', attrs.class, `input--${border}`, `input--${shape}`, disabled && 'input--disabled']
  return style.length ? { class: classes, style } : { class: classes }
}

/** The element that is typed into or tapped gets all but the box's own look. */
export function innerOf(attrs: Attributes) {
  const inner: Attributes = {}
  for (const name in attrs) if (name !== 'class' && name !== 'style') inner[name] = attrs[name]
  return inner
}

/** The look of every control that chooses a day or a time. */
export const DATE_LOOK = { placeholder: '请选择日期', suffixIcon: 'calendar-fill' } as const
