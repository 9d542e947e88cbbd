import { login, sysJpushUserRelationsPush } from '@/api'
import { getAs, need } from '@/api/request'
import { credentials, registrationId, storage } from '@/platform'
import { useStore, type UserInfo } from '@/store'
import { patiently } from '@/utils/patiently'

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

/** Only asks. The token goes along by hand: it is kept when all is here, and somebody still waits for it. */
async function ask(username: string, password: string) {
  const { accessToken, userInfo: known } = need(await login<LoginResult>({ password, username }))
  const token = `Bearer ${accessToken}`
  const query = { username: known.username }
  const user = await getAs<{ userInfo?: UserInfo }>(token, '/api/erpmng/sys/oauth/userInfo', query)
    .then(answer => need(answer).userInfo)
    .catch(console.warn)
  if (!user) throw new Error('未能读取您的用户信息，请重新登录')
  return { token, known, user }
}

/** Signs in and starts the loads that every page relies on; nobody waits for those. */
export async function signIn(username: string, password: string) {
  const { token, known, user } = await patiently(ask(username, password), '登录中...')
  const store = useStore()
  storage.set('ACCESS_TOKEN', token)
  await store.setUserInfo(user)
  quietly(store.actionsSetIndexList())
  quietly(store.getDictItemsFromCache())
  quietly(bindPush(known))
  quietly(store.GetPermissionList())
  storage.set('username', username)
  quietly(credentials.set('password', password))
}
