import { everyPage } from './everyPage'

everyPage(4, 4)
