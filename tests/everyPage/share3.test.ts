/*
 * Tests the pages at index 2, 9, 16 and on.
 */
import { everyPage } from './everyPage'

everyPage(3)
