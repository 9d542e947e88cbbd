import './world'
import 'vant/lib/index.css'
import '@/styles/base.css'
