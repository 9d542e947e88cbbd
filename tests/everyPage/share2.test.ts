import { everyPage } from './everyPage'

everyPage(2, 4)
