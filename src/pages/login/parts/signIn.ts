import { login, sysJpushUserRelationsPush } from '@/api'
import { need, request } from '@/api/request'
import { credentials, registrationId, storage } from '@/platform'
import { useStore, type UserInfo } from '@/store'
import { latest } from '@/utils/latest'

type ShortUser = Pick<UserInfo, 'id' | 'username' | 'empId' | 'realname'>

interface LoginResult {
  accessToken: string
  userInfo: ShortUser
}

const quietly = (load: Promise<unknown>) => void load.catch(console.warn)

/** Tells the push service whose phone this is. */
async function bindPush(user: ShortUser) {
  const token = storage.get('ACCESS_TOKEN')
  const id = await registrationId()
  // The phone may take its time, and belong to somebody else by then.
  if (storage.get('ACCESS_TOKEN') !== token) return
  storage.set('registerID', id)
  if (!id) return
  await sysJpushUserRelationsPush({
    userId: user.id,
    userName: user.username,
    registrationId: id,
    empId: user.empId,
    realName: user.realname,
  })
}

// Whoever gives up waiting may sign in as somebody else: the first answers then count no longer.
const ask = latest(login<LoginResult>)
const readUser = latest(async (username: string) => {
  const answer = await request.get<{ userInfo?: UserInfo }>('/api/erpmng/sys/oauth/userInfo', { username })
  const { userInfo } = need(answer)
  if (!userInfo) throw new Error('The answer names no user.')
  return userInfo
})

/** Signs in and starts the loads that every page relies on; nobody waits for those. */
export async function signIn(username: string, password: string) {
  const store = useStore()
  const { accessToken, userInfo: known } = need(await ask({ password, username }))

  // A token never stands beside another person's identity.
  if (store.userInfo.id !== known.id) store.forgetUser()
  const token = `Bearer ${accessToken}`
  storage.set('ACCESS_TOKEN', token)
  const user = await readUser(known.username).catch(() => {
    if (storage.get('ACCESS_TOKEN') === token) storage.remove('ACCESS_TOKEN')
    throw new Error('未能读取您的用户信息，请重新登录')
  })

  await store.setUserInfo(user)
  quietly(store.actionsSetIndexList())
  quietly(store.getDictItemsFromCache())
  quietly(bindPush(known))
  quietly(store.GetPermissionList())
  storage.set('username', username)
  quietly(credentials.set('password', password))
}
