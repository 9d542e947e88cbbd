/*
 * Binds requests for prepared projects, projects, project applications and research tasks. The
 * reads, checks and saves all resolve to an envelope, so a check's outcome has to be taken from
 * its result and not from the promise merely resolving. Where an answer is typed here, the type
 * includes null and callers need to handle it.
 */
import { get, post, put } from './endpoint'
import * as urls from './urls'

export const erpOmcPrepareProjectAdd = post('/api/erp/omc/prepareproject/erpOmcPrepareProject/add')
export const erpOmcPrepareProjectEdit = put('/api/erp/omc/prepareproject/erpOmcPrepareProject/edit')
export const erpOmcPrepareProjectId = get('/api/erp/omc/prepareproject/erpOmcPrepareProject/queryById')
export const queryByIdPrepareProject = get(urls.PREPAREQUERYBYID)
export const getPrepareProjectChild = get(urls.PREPAREQUERYBYIDCHILDREN)
export const erpOmcProjectCheckProjectTenderEnd = get('/api/erp/omc/project/erpOmcProject/checkProjectTenderEnd')
/**
 * The task distribution bill object exposes this as erpOmcProjectQueryById.
 */
export const erpOmcProjectId = get('/api/erp/omc/project/erpOmcProject/queryById')
export const erpOmcProjectIds = get('/api/erp/omc/project/erpOmcProject/queryByIds')
export const queryDistributionProjectList = get('/api/erp/omc/project/erpOmcProject/queryDistributionProjectList')
export const queryOmcPrepareProjectList = get('/api/erp/omc/project/erpOmcProject/queryOmcPrepareProjectList')
export const queryOmcProjectList = get('/api/erp/omc/project/erpOmcProject/queryOmcProjectList')
export const erpOmcProjectApplyAdd = post('/api/erp/omc/project/erpOmcProjectApply/add')
/**
 * The path ends in editProject, not the usual /edit, so billApi's derived edit call would miss
 * this endpoint.
 */
export const erpOmcProjectApplyEdit = put('/api/erp/omc/project/erpOmcProjectApply/editProject')
export const erpOmcProjectApplyQueryById = get('/api/erp/omc/project/erpOmcProjectApply/queryById')
export const queryByIdProjectApply = get(urls.PROJECTAPPLYQUERYBYID)
export const checkProjectDuplicate = get('/api/erp/omc/project/erpOmcProject/checkProjectDuplicate')
export const verifyProjectAbnormalTermination = get(
  '/api/erp/omc/project/erpOmcProject/verifyProjectAbnormalTermination',
)
/**
 * A null result is possible, so test it before using the string.
 */
export const getProductTeamScfzr = get<string | null>('/api/erp/omc/project/erpOmcProjectApply/getProductTeamScfzr')
export const valdateProductTeamLeader = get('/api/erp/omc/project/erpOmcProjectApply/valdateProductTeamLeader')
/**
 * A POST, unlike the single-leader check above, so its data goes through request.post.
 */
export const valdateEachProductTeamLeader = post('/api/erp/omc/project/erpOmcProjectApply/valdateEachProductTeamLeader')
export const valdateApprovalUserExist = get('/api/erp/omc/project/erpOmcProjectApply/valdateApprovalUserExist')
/**
 * Both the result and its flag may be absent; result?.flag gives undefined in either case, which a
 * plain truth test counts as no.
 */
export const verifyProjectCanUpdatePricingMode = get<{ flag?: boolean } | null>(
  '/api/erp/omc/project/erpOmcProject/verifyProjectCanUpdatePricingMode',
)
/**
 * The result may be a number, string, boolean or null, so a bare truth test is risky: 0 counts as
 * false but "0" counts as true.
 */
export const queryContractByProjectId = get<number | string | boolean | null>(
  '/api/erp/omc/contractmanager/erpOmcContractManagerFinal/queryContractByProjectId',
)
/**
 * This list and the conclusion reads below live under /api/erp/dev and /api/erp/development, two
 * different prefixes, while researchProjectTasks sits under /api/erp/omc.
 */
export const researchPrepareTasks = get('/api/erp/dev/prepare/project/item/listAll')
export const researchProjectTasks = get('/api/erp/omc/project/erpRAndDOmcProjectTask/queryByProjectId')
export const researchTaskConclusions = get('/api/erp/development/task/conclusion/queryByMainId')
export const researchProgressConclusions = get('/api/erp/development/progress/conclusion/queryByMainId')
