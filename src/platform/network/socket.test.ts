/*
 * Drives the shared socket client against a fake WebSocket, so that each test decides itself when
 * a connection opens, delivers a frame or closes. The fake lists its instances in a static array,
 * through which the tests reach the connection and count how many were made.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { settings } from '../settings'
import { socketClient } from './socket'
import { storage } from '../device/storage'

class FakeSocket {
  static OPEN = 1
  static all: FakeSocket[] = []
  readyState = 0
  sent: unknown[] = []
  onopen?: () => void
  onclose?: () => void
  onerror?: () => void
  onmessage?: (event: { data: string }) => void

  constructor(readonly url: string) {
    FakeSocket.all.push(this)
  }
  open() {
    this.readyState = 1
    this.onopen?.()
  }
  send(text: string) {
    this.sent.push(JSON.parse(text))
  }
  close() {
    this.readyState = 3
    this.onclose?.()
  }
}

beforeEach(() => {
  // The client keeps its socket between tests. Closing it runs the old fake's onclose, which also
  // clears a connection timer still pending.
  socketClient.closeSocket()
  socketClient.acceptMessage = undefined
  FakeSocket.all = []
  vi.stubGlobal('WebSocket', FakeSocket)
  settings.socketUrl = 'https://office.example'
  storage.set('userInfo', { id: '7' })
})

test('connects once, sends and receives, and connects again after a close', () => {
  const opened = vi.fn()
  const sent = vi.fn()
  socketClient.init('websocket', opened)
  const [first] = FakeSocket.all
  // Replacing the leading http by ws turns https into wss; the stored id 7 gives the last part.
  expect(first!.url).toBe('wss://office.example/websocket/7_app')
  // While connecting, a frame is not queued: the callback gets false and the frame is gone.
  socketClient.send({ type: 'early' }, sent)
  first!.open()
  expect(opened).toHaveBeenCalledOnce()

  first!.onmessage!({ data: '{"cmd":"user"}' })
  socketClient.acceptMessage = vi.fn()
  first!.onmessage!({ data: '{"cmd":"topic"}' })
  expect(vi.mocked(socketClient.acceptMessage).mock.calls).toEqual([[{ cmd: 'topic' }]])

  socketClient.getHeartbeat()
  socketClient.send({ type: 'later' }, sent)
  expect(first!.sent).toEqual([
    { type: '心跳', userUid: '7' },
    { type: 'later', userUid: '7' },
  ])
  expect(sent.mock.calls).toEqual([[false], [true]])

  socketClient.init('websocket')
  expect(FakeSocket.all).toHaveLength(1)
  // The close handler forgets the socket; until then a further init returns early.
  first!.close()
  socketClient.init('websocket')
  expect(FakeSocket.all).toHaveLength(2)
})

test('without an address nothing is opened', () => {
  settings.socketUrl = ''
  socketClient.init('websocket')
  expect(FakeSocket.all).toHaveLength(0)
})
