import { NETWORK_TIMEOUT } from './http'
import { readJson } from './json'
import { settings } from '../settings'
import { storage } from '../device/storage'

type Frame = Record<string, unknown>

let socket: WebSocket | undefined

const userId = () => (storage.get<{ id?: string }>('userInfo') || {}).id

/** The app's one connection for frames that the server sends by itself. It is opened on demand and never by itself again. */
export const socketClient = {
  /** Gets every frame of the server. */
  acceptMessage: undefined as ((message: Frame) => void) | undefined,

  init(path: string, onOpen?: () => void) {
    if (!settings.socketUrl) return console.info('config/baseUrl socketUrl为空')
    if (socket) return
    const opened = new WebSocket(`${settings.socketUrl.replace(/^http/, 'ws')}/${path}/${userId() ?? ''}_app`)
    const timer = setTimeout(() => opened.close(), NETWORK_TIMEOUT)
    const ended = () => {
      clearTimeout(timer)
      if (socket === opened) socket = undefined
    }
    opened.onopen = () => {
      clearTimeout(timer)
      onOpen?.()
    }
    opened.onmessage = ({ data }) => socketClient.acceptMessage?.(readJson<Frame>(data as string))
    opened.onclose = () => {
      ended()
      console.info('WebSocket 已关闭！')
    }
    opened.onerror = () => {
      ended()
      console.warn('WebSocket连接打开失败，请检查！')
    }
    socket = opened
  },

  /** `done` gets whether the frame went out. */
  send(frame: Frame, done?: (sent: boolean) => void) {
    const sent = socket?.readyState === WebSocket.OPEN
    const userUid = userId()
    if (sent) socket!.send(JSON.stringify(userUid ? { ...frame, userUid } : frame))
    done?.(sent)
  },

  getHeartbeat() {
    socketClient.send({ type: '心跳' })
  },

  closeSocket() {
    socket?.close()
    socket = undefined
  },
}
