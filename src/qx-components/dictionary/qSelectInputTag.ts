/** Forms know the dictionary select by two names. */
export { default } from './qDictSelect.vue'
