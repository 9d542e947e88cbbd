import { settings } from '@/platform'
import { operator } from './operator'

export interface Span {
  text: string
  bold?: boolean
  link?: string
}

export interface LegalDocument {
  dates: string[]
  introduction: Span[][]
  sections: { title: string; paragraphs: Span[][] }[]
}

function spans(line: string): Span[] {
  return line
    .split(/(\*\*.+?\*\*|\[.+?\]\(.+?\))/)
    .filter(Boolean)
    .map(piece => {
      const [, text, link] = /^\[(.+)\]\((.+)\)$/.exec(piece) ?? []
      if (link) return { text: text!, link }
      return piece.startsWith('**') ? { text: piece.slice(2, -2), bold: true } : { text: piece }
    })
}

/**
 * Reads a legal text: two lines of dates, paragraphs, then sections under `## ` titles with a paragraph a line.
 * **Bold** and [links](https://…) are marked; {company}, {phone} and the like stand for the operator's data.
 */
export function readLegalText(text: string): LegalDocument {
  const names: Record<string, string> = { app: settings.appName, ...operator }
  const filled = text.replace(/\{(\w+)\}/g, (whole, name: string) => names[name] ?? whole)
  const [head, ...sections] = filled.split(/^## +/m).map(part => part.split('\n').filter(line => line.trim()))
  return {
    dates: head!.slice(0, 2),
    introduction: head!.slice(2).map(spans),
    sections: sections.map(([title, ...paragraphs]) => ({ title: title!, paragraphs: paragraphs.map(spans) })),
  }
}
