import { ownToEdit } from '@/features/content/ownToEdit'
import { getJobDetails } from '../requests'

export const getOwnJob = async (job_id: string) =>
  ownToEdit(await getJobDetails({ job_id }), 'job', ({ create_by }) => create_by)
