import type { StyleValue } from 'vue'
import type { IconName } from '../icon/Icon.vue'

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
