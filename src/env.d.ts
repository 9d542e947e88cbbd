interface ImportMetaEnv {
  /** Scheme and host of the company's gateway. */
  readonly VITE_GATEWAY_ORIGIN?: string
  /** Where the stand-in gateway listens on the machine that serves the app in development. */
  readonly VITE_GATEWAY_PORT?: string
  /** Where documents are previewed; the gateway's when not set. */
  readonly VITE_PREVIEW_ORIGIN?: string
  /** Where the socket connects, with http(s)://; the gateway's when not set, none when empty. */
  readonly VITE_SOCKET_URL?: string
  /** The app's key at the push service. Without it no notifications arrive. */
  readonly VITE_PUSH_KEY?: string
  /** Further origins, joined by commas, from which an update may be installed. */
  readonly VITE_UPDATE_ORIGINS?: string
  /** The company that runs the app, as the about page and both legal texts show it. */
  readonly VITE_COMPANY_NAME?: string
  readonly VITE_COMPANY_ADDRESS?: string
  readonly VITE_COMPANY_EMAIL?: string
  readonly VITE_COMPANY_PHONE?: string
  readonly VITE_COMPANY_MOBILE?: string
  readonly VITE_COMPANY_WEBSITE?: string
  /** Legal texts in place of those in `src/frames/shell/legal/`, written like them. */
  readonly VITE_PRIVACY_POLICY?: string
  readonly VITE_USER_AGREEMENT?: string
}
