import { demoLogins } from '../features/accounts/demoPeople'
import { sendJson, type Service } from '../http/http'

/** For the page of the shared components, which phones open too. Unlike the console's codes, these are no secret. */
export const demoLoginsService: Service = {
  path: '/demo-logins',
  answer: (_request, response) => sendJson(response, demoLogins),
}
