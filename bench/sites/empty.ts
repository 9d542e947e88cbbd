// The least that an app of these libraries can be: what the app's start is measured against.
import { Button } from 'vant'
import 'vant/lib/index.css'
import { createApp, h } from 'vue'

createApp({
  render: () =>
    h(
      'main',
      h(Button, { type: 'primary' }, () => '登录'),
    ),
}).mount('#app')
document.getElementById('splash')?.remove()
