/*
 * Tests the pages at index 4, 11, 18 and on.
 */
import { everyPage } from './everyPage'

everyPage(5)
