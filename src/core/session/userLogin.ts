import { authApi } from '../api/endpoints'
import { post } from '../api/post'
import { keepAnswer } from '../store/keepAnswer'
import { readUser } from './readUser'
import { updateUserData } from './userSlice'

/** An answer that another login or a logout has overtaken changes nothing. */
export const userLogin = keepAnswer(post(authApi.LOGIN, { logsIn: true, read: readUser }), updateUserData)
export const userRegister = keepAnswer(post(authApi.REGISTER, { logsIn: true, read: readUser }), updateUserData)
