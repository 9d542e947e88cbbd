export { default } from './ErpAchievementsExtractionForm'
