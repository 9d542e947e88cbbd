const env = import.meta.env

/** Who runs the app. The defaults stand for a company that exists in the sample data only. */
export const operator = {
  company: env.VITE_COMPANY_NAME || '柯湾环境科技集团有限公司',
  address: env.VITE_COMPANY_ADDRESS || '滨湖新区云谷路 2588 号',
  email: env.VITE_COMPANY_EMAIL || 'office@kovan.example',
  /** Landline. */
  phone: env.VITE_COMPANY_PHONE || '0551-0000 0000',
  mobile: env.VITE_COMPANY_MOBILE || '130 0000 0000',
  website: env.VITE_COMPANY_WEBSITE || 'https://www.kovan.example',
}
