/** The id of a row that was made on the phone. The server takes it as it is. */
export const clientRowId = () => Math.floor(Math.random() * 1e12)
