// Each text is the key under which its dictionary is asked for and cached: near twins are not to be merged.

export const POSTS = 'sys_position,name,id,del_flag = 0 and audit_status=2'
/** Without the virtual ones: those that somebody can be given. */
export const REAL_POSTS = 'sys_position,name,id,del_flag = 0 and audit_status=2 and is_virtual=0'
export const HELD_LEVELS = "erp_org_position_level,level_name,id,del_flag='0' and audit_status='2'"
export const OFFERED_LEVELS = 'erp_org_position_level,level_name,id,del_flag="0" and audit_status="2"'
export const PAY_GRADES = 'erp_pay_grade,salary_grade,id,del_flag = 0 and audit_status=2'
