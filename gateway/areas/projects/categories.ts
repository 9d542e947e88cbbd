/*
 * Keeps the kinds of work as flat rows and reads them in two ways: `categoryOf` builds the full
 * record of one code, and `categoryNodes` follows the parent codes to build a tree.
 */
import type { Row } from '../../area'

/** Kinds of work that a project is divided into: code, name, the kind above. */
export const businessCategories: [string, string, string][] = [
  ['B01', '环境咨询', ''],
  ['B0101', '环境影响评价', 'B01'],
  ['B0102', '排污许可', 'B01'],
  ['B0103', '竣工环保验收', 'B01'],
  ['B02', '工程设计', ''],
  ['B0201', '可行性研究', 'B02'],
  ['B0202', '初步设计', 'B02'],
  ['B0203', '施工图设计', 'B02'],
  ['B03', '环境监测', ''],
  ['B0301', '现状监测', 'B03'],
  ['B0302', '验收监测', 'B03'],
]

/** A kind of work with what it asks of its tasks. Its standard hours count in days. */
export function categoryOf(code: string) {
  const found = businessCategories.find(([own]) => own === code)
  if (!found) return
  // The parent decides most of what follows: B0201 under B02 gets 12.5 hours and approval level
  // "2", while B0301 under B03 gets null hours and level "1".
  const [categoryCode, categoryName, above] = found
  return {
    id: categoryCode,
    categoryCode,
    categoryName,
    standardHours: above === 'B03' ? null : 12.5,
    consulting: code === 'B0101' ? '1' : '0',
    reportApprovalLevel: code === 'B0101' ? '3' : above === 'B02' ? '2' : '1',
    environmentalConsulting: above === 'B01' ? '1' : '0',
    testingAndInspection: above === 'B03' ? '1' : '0',
    enableApprovalLevel: ['B0101', 'B0102'].includes(code),
    enableComplexity: ['B0101', 'B0201'].includes(code),
    approvalLevelList: ['国家级', '省级', '市级'].map((approvalLevelText, at) => ({
      approvalLevel: String(at + 1),
      approvalLevelText,
    })),
    complexityList: [
      { complexity: '1', complexityText: '简单' },
      { complexity: '1.5', complexityText: '复杂' },
    ],
  }
}

export const categoryNodes = (above: string): Row[] =>
  businessCategories
    .filter(([, , parent]) => parent === above)
    .map(([categoryCode, categoryName]) => {
      // The recursion ends at a code that no row names as its parent, so the table must not
      // contain a cycle.
      const children = categoryNodes(categoryCode)
      // With no children the spread receives 0 and adds nothing, so a leaf has no `children` key.
      return {
        id: categoryCode,
        key: categoryCode,
        value: categoryCode,
        title: categoryName,
        categoryCode,
        categoryName,
        ...(children.length && { children }),
      }
    })
