/*
 * Renders the shared ForwardingForm for notices; kind is the whole difference.
 */
import { h } from 'vue'
import ForwardingForm from '@/bills/notices/ForwardingForm.vue'
import { notices } from '@/bills/notices/publications'

export default () => h(ForwardingForm, { kind: notices })
