import { tableDict } from '@/utils/dictionaries'

// Each text is the key under which its dictionary is asked for and cached: near twins are not to be merged.

export const STAFF = 'erp_employee_file,name,id'
export const DEPARTMENTS = 'sys_depart,depart_name,id'
export const TEAMS = 'erp_omc_team_manager,alias_name,id'
export const PROJECTS = 'erp_omc_project,project_name,id'
export const COMPANIES = 'erp_company_files,file_name,id'
export const COUNTERPARTIES = 'erp_purchase_supplier,enterprise_name,id'
export const PROJECT_TASKS = 'erp_omc_project_task,category_name,id'
export const MATERIALS = 'erp_material,material_name,id'
export const MATERIAL_CATEGORIES = 'erp_material_category,category_name,id'

export const POSTS = 'sys_position,name,id,del_flag = 0 and audit_status=2'
/** Without the virtual ones: those that somebody can be given. */
export const REAL_POSTS = 'sys_position,name,id,del_flag = 0 and audit_status=2 and is_virtual=0'
export const HELD_LEVELS = "erp_org_position_level,level_name,id,del_flag='0' and audit_status='2'"
export const OFFERED_LEVELS = 'erp_org_position_level,level_name,id,del_flag="0" and audit_status="2"'
export const PAY_GRADES = 'erp_pay_grade,salary_grade,id,del_flag = 0 and audit_status=2'

export const contactsOf = (ownerUnit: string) =>
  tableDict('erp_omc_customer_manager_contact', 'lxr', 'id', { del_flag: 0, main_id: ownerUnit })
