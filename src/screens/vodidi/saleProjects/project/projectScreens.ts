/*
 * Creates the list and detail screens of service and product projects by running the same builders
 * with each side's settings. Applications, tasks and documents are built once per side, and the
 * list and detail screens share that one Kind.
 */
import { detailOf, listOf } from '@/documents/screens';
import { applicationsOf } from './applications';
import { documentsOf } from './documents';
import { poolOf } from './pool';
import { productProjects, serviceProjects } from './sides';
import { tasksOf } from './tasks';

const serviceApplications = applicationsOf(serviceProjects);
const serviceTasks = tasksOf(serviceProjects);
const serviceDocuments = documentsOf(serviceProjects);

/**
 * The pool is passed on directly because it has no detail screen to share it with.
 */
export const VodidiSaleServiceProjectPool = listOf(poolOf(serviceProjects));
export const VodidiSaleServiceProjectApply = listOf(serviceApplications);
export const VodidiSaleServiceProjectApplyDetail = detailOf(serviceApplications);
export const VodidiSaleServiceProjectTask = listOf(serviceTasks);
export const VodidiSaleServiceProjectTaskDetail = detailOf(serviceTasks);
export const VodidiSaleServiceProjectDocument = listOf(serviceDocuments);
export const VodidiSaleServiceProjectDocumentDetail = detailOf(serviceDocuments);

/**
 * Mirrors the service screens with the other side. A difference between the two belongs in the
 * side's settings, and a change to a builder affects both.
 */
const productApplications = applicationsOf(productProjects);
const productTasks = tasksOf(productProjects);
const productDocuments = documentsOf(productProjects);

export const VodidiSaleProductProjectPool = listOf(poolOf(productProjects));
export const VodidiSaleProductProjectApply = listOf(productApplications);
export const VodidiSaleProductProjectApplyDetail = detailOf(productApplications);
export const VodidiSaleProductProjectTask = listOf(productTasks);
export const VodidiSaleProductProjectTaskDetail = detailOf(productTasks);
export const VodidiSaleProductProjectDocument = listOf(productDocuments);
export const VodidiSaleProductProjectDocumentDetail = detailOf(productDocuments);
