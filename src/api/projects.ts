import { get, post, put } from './endpoint'
import * as urls from './urls'

export const erpOmcPrepareProjectAdd = post('/api/erp/omc/prepareproject/erpOmcPrepareProject/add')
export const erpOmcPrepareProjectEdit = put('/api/erp/omc/prepareproject/erpOmcPrepareProject/edit')
export const erpOmcPrepareProjectId = get('/api/erp/omc/prepareproject/erpOmcPrepareProject/queryById')
export const queryByIdPrepareProject = get(urls.PREPAREQUERYBYID)
export const getPrepareProjectChild = get(urls.PREPAREQUERYBYIDCHILDREN)
export const erpOmcProjectCheckProjectTenderEnd = get('/api/erp/omc/project/erpOmcProject/checkProjectTenderEnd')
export const erpOmcProjectId = get('/api/erp/omc/project/erpOmcProject/queryById')
export const erpOmcProjectIds = get('/api/erp/omc/project/erpOmcProject/queryByIds')
export const queryDistributionProjectList = get('/api/erp/omc/project/erpOmcProject/queryDistributionProjectList')
export const queryOmcPrepareProjectList = get('/api/erp/omc/project/erpOmcProject/queryOmcPrepareProjectList')
export const queryOmcProjectList = get('/api/erp/omc/project/erpOmcProject/queryOmcProjectList')
export const erpOmcProjectApplyAdd = post('/api/erp/omc/project/erpOmcProjectApply/add')
export const erpOmcProjectApplyEdit = put('/api/erp/omc/project/erpOmcProjectApply/editProject')
export const erpOmcProjectApplyQueryById = get('/api/erp/omc/project/erpOmcProjectApply/queryById')
export const queryByIdProjectApply = get(urls.PROJECTAPPLYQUERYBYID)
