export { default } from '@/frames/shell/EmptyPage'
