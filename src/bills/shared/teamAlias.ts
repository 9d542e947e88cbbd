import { dictItems, filterMultiDictText } from '@/utils/dictionaries'

/** A team as titles name it; the text beside its id may be its full name. Empty when the teams can't be read. */
export const teamAlias = async (teamId?: string | null) =>
  teamId ? filterMultiDictText(await dictItems('erp_omc_team_manager,alias_name,id').catch(() => []), teamId) : ''
