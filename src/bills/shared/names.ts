import { coded, type Value } from '@/frames/detail'
import type { Code } from '@/utils/codes'

export const STAFF = 'erp_employee_file,name,id'
export const DEPARTMENTS = 'sys_depart,depart_name,id'
export const TEAMS = 'erp_omc_team_manager,alias_name,id'
export const PROJECTS = 'erp_omc_project,project_name,id'
export const COMPANIES = 'erp_company_files,file_name,id'
export const COUNTERPARTIES = 'erp_purchase_supplier,enterprise_name,id'

/** The server's text beside an entry. The dictionary, which may be the whole staff, is read only when it is missing. */
export function nameIn<M extends object>(record: M, name: keyof M & string, dictName: string): Value {
  const entries = record as Record<string, Code | null | undefined>
  const value = entries[name] ?? ''
  return value === '' ? '' : entries[`${name}_dictText`] || coded(value, dictName)
}
