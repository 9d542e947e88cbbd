/*
 * Tests the pages at index 3, 10, 17 and on.
 */
import { everyPage } from './everyPage'

everyPage(4)
