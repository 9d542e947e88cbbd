/*
 * Tests the pages at index 6, 13, 20 and on.
 */
import { everyPage } from './everyPage'

everyPage(7)
