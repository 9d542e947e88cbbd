/*
 * Renders the shared ForwardingForm for requests for opinions, chosen through kind.
 */
import { h } from 'vue'
import ForwardingForm from '@/bills/notices/ForwardingForm.vue'
import { opinionRequests } from '@/bills/notices/publications'

export default () => h(ForwardingForm, { kind: opinionRequests })
