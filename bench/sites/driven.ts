// The app with its page stack in reach of the measures.
import '@/main'
import { currentRoute, goBack, openPage } from '@/platform'

Object.assign(window, { app: { openPage, goBack, currentRoute } })
