/** Which of a card's lines names what the card is about, by their labels. -1 when none does. */
export const nameLine = (labels: readonly string[]) =>
  labels.findIndex(label => /(名称|姓名)$/.test(label) && !/[大小]类/.test(label))
