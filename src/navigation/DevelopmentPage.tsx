import { useEffect, useState } from 'react'
import { services } from '@/core/config'
import { useAppDispatch } from '@/core/hooks'
import { userLogin } from '@/core/userSlice'
import { ComponentsPage } from './ComponentsPage'

interface Login {
  name: string
  identity: string
  password: string
}

/** The components page with the demo people of the back-end that runs beside it. */
export default function DevelopmentPage() {
  const dispatch = useAppDispatch()
  const [people, setPeople] = useState<Login[]>([])
  useEffect(() => {
    void fetch(`${services.console}/overview`)
      .then((answer) => answer.json())
      .then(({ logins }: { logins: Login[] }) => setPeople(logins))
  }, [])

  const signIn = ({ identity, password }: Login) =>
    void dispatch(userLogin({ identity, password, login_type: '0', social_id: '0' }))
  return <ComponentsPage people={people} onSignIn={signIn} />
}
