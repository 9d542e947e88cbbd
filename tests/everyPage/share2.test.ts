/*
 * Tests the pages at index 1, 8, 15 and on.
 */
import { everyPage } from './everyPage'

everyPage(2)
