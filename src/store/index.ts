import { defineStore } from 'pinia'
import {
  erpOmcPlatformAccountFinalUpdateStatus,
  queryAllDictItems,
  queryByIdHrRoot,
  queryPermissionsByUser,
  workingHoursApi,
  type DictItem,
} from '@/api'
import { request, type Envelope } from '@/api/request'
import { storage } from '@/platform'

/** The person's file that the signed-in user carries along. */
export interface EmployeeProfile {
  name: string
  employeeNo: string
  photo: string
  joinDate: string
  employeeType: string
  gender: string
  birthDate: string
  graduatedFrom: string
  highestDegree: string
  major: string
  graduationDate: string
  professionalTitle: string
  payGradeId: string
  positionLevelId: string
  bankName: string
  bankCard: string
}

export interface UserInfo {
  id: string
  username: string
  realname: string
  /** The employee id: bills name their applicant by it. */
  empId: string
  deptId: string
  /** The name of the department that the user works in now. */
  orgCodeTxt: string
  workNo: string
  sex: string | number
  employee?: EmployeeProfile
}

export interface AppMenuEntry {
  /** A page's path, "/" for the bill scanner, any other text for an entry that is not open yet. */
  routeIndex: string
  title: string
  icon: string
  /** 1: shown. */
  status: string | number
  sort: number
}

export interface AppMenuGroup {
  value: string
  text: string
  appRouteList: AppMenuEntry[]
}

export interface ButtonAuthEntry {
  action: string
}

export type DictCache = Record<string, DictItem[]>

export interface SelectedPerson {
  empId: string
  realname: string
  username: string
  departId: string
  departName?: string
  /** Ticked in the lists that people are chosen from. */
  isChecker?: boolean
}

export interface MenuEntry {
  hidden?: boolean | number
  children?: MenuEntry[]
}

interface UserPermissionSet {
  menu: MenuEntry[]
  auth: ButtonAuthEntry[]
  allAuth: ButtonAuthEntry[]
}

export interface AppPermissions {
  appMenu: AppMenuGroup[]
  buttonAuth: ButtonAuthEntry[]
}

/** The stored user; an empty record when nobody is signed in. */
export const getUserInfo = () => storage.get<UserInfo>('userInfo') || ({} as UserInfo)

export const getBaseUrl = () => ({ BASE_IP: storage.get('BASE_IP'), BASE_PORT: storage.get('BASE_PORT') })

/** Only kept: requests go to the gateway that the app was built for. */
export function setBaseUrl(ip: string, port: string) {
  try {
    storage.set('BASE_IP', ip)
    storage.set('BASE_PORT', port)
  } catch (error) {
    console.warn(error)
  }
}

export const useStore = defineStore('app', {
  state: () => ({
    versionInfo: {} as Record<string, unknown>,
    userInfo: getUserInfo(),
    permissionList: [] as MenuEntry[],
    indexList: [] as AppMenuGroup[],
    buttonAuth: [] as ButtonAuthEntry[],
    getDictItemsCode: {} as DictCache,
    selectPerson: [] as SelectedPerson[],
  }),

  actions: {
    SET_VERSION_INFO(info: Record<string, unknown>) {
      this.versionInfo = info
    },
    SET_USERINFO(user: UserInfo) {
      this.userInfo = user
    },
    SET_PERMISSIONLIST(menu: MenuEntry[]) {
      this.permissionList = menu
    },
    setIndexList(menu: AppMenuGroup[]) {
      this.indexList = menu
    },
    setButtonAuth(entries: ButtonAuthEntry[]) {
      this.buttonAuth = entries
    },
    setSelectPerson(persons: SelectedPerson[]) {
      this.selectPerson = persons
    },
    UI_CACHE_DB_DICT_DATA(cache: DictCache) {
      this.getDictItemsCode = cache
    },

    async setVersionInfo(info: Record<string, unknown>) {
      this.SET_VERSION_INFO(info)
    },

    /** Keeps the user here and on the phone. Nobody takes over another user's rights. */
    async setUserInfo(user: UserInfo) {
      if (user.id !== this.userInfo.id) this.forgetRights()
      storage.set('userInfo', user)
      this.SET_USERINFO(user)
    },

    forgetRights() {
      storage.remove('setButtonAuth')
      storage.remove('setIndexList')
      this.setIndexList([])
      this.setButtonAuth([])
    },

    /** Ends the sign-in on this phone: the user, the token and the rights go. */
    forgetUser() {
      storage.remove('userInfo')
      storage.remove('ACCESS_TOKEN')
      this.SET_USERINFO({} as UserInfo)
      this.forgetRights()
    },

    async actionsSetIndexList() {
      const token = storage.get('ACCESS_TOKEN')
      const answer = await request.get<AppPermissions>('/api/erpmng/sys/permission/getUserAppPermissionByToken')
      // Whoever has signed out meanwhile must not leave these rights to the next user.
      if (!answer.success || !answer.result || storage.get('ACCESS_TOKEN') !== token) return
      const { appMenu, buttonAuth } = answer.result
      this.setIndexList(appMenu ?? [])
      this.setButtonAuth(buttonAuth)
      storage.set('setButtonAuth', buttonAuth)
      storage.set('setIndexList', appMenu)
      return answer
    },

    async getDictItemsFromCache() {
      const { success, result } = await queryAllDictItems()
      if (!success || !result) return
      storage.set('getDictItemsCode', result)
      this.UI_CACHE_DB_DICT_DATA(result)
    },

    async GetPermissionList() {
      const answer = await queryPermissionsByUser<UserPermissionSet>()
      const { menu, auth, allAuth } = answer.result
      storage.set('LOGIN_USER_BUTTON_AUTH', auth)
      storage.set('SYS_BUTTON_AUTH', allAuth)
      if (!menu?.length) throw new Error('getPermissionList: permissions must be a non-null array !')
      for (const entry of menu) if (entry.children?.every(child => child.hidden)) entry.hidden = true
      this.SET_PERMISSIONLIST(menu)
      return answer
    },

    /** Anything but a list of persons clears the choice. */
    async actionsSetSelectPerson(persons?: SelectedPerson[] | '') {
      this.setSelectPerson(persons || [])
    },

    /** This week's fill-in status; nothing for whoever need not fill in hours. */
    async checkMustFillHours() {
      const { result } = await workingHoursApi.getTaskInputUserType()
      if (result.type === 'white') return
      const status = await workingHoursApi.getTaskInputDataStatus({ thisWeek: 'fill_in' })
      return status.success ? status.result : undefined
    },

    async getLoadTreeRoot<T = unknown>(query: { async?: boolean; pcode?: string; removeCode?: string }) {
      const answer = await queryByIdHrRoot<T[]>(query)
      return answer.success && Array.isArray(answer.result) ? answer : undefined
    },

    async getUpdateStatus(code: string): Promise<Envelope | undefined> {
      const answer = await erpOmcPlatformAccountFinalUpdateStatus({ code })
      return answer.result ? answer : undefined
    },
  },
})
