import type { Component, VNode } from 'vue'
import type { fields } from '@/fields'

interface Sample {
  value: string
  /** For a range: its last day. */
  end: string
}

export interface Specimen {
  name: string
  /** A value that the field may hold. */
  filled?: string
  field?: (f: ReturnType<typeof fields<Sample>>) => VNode
  component?: Component
}

/** A field kind or control that is shown empty, filled, locked and wrong. */
export const specimen = (name: string, filled: string, field: NonNullable<Specimen['field']>): Specimen => ({
  name,
  filled,
  field,
})

/** Anything else to look at. */
export const scene = (name: string, component: Component): Specimen => ({ name, component })
