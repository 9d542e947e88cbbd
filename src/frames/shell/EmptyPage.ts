/** A page that has nothing but its title. */
export default { render: () => undefined }
