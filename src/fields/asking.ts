/** "请输入" and "借款金额(元)", with or without a colon, make "请输入借款金额". */
export const asking = (verb: string, label: string) => verb + label.replace(/([（(][^（()）]*[)）])?[:：]?$/, '')
