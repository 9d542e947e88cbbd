/*
 * Tests the pages at index 5, 12, 19 and on.
 */
import { everyPage } from './everyPage'

everyPage(6)
