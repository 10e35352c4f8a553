import { detailOf, listOf } from '@/documents/screens';
import { documentCourses, videoCourses } from './courses';
import { exams } from './exams';
import { studyMaterials } from './materials';

export { CourseDetail as VodidiDailyStudyDetail } from './CourseDetail';
export { StudyPreview as VodidiDailyStudyPreview } from './StudyPreview';
export { TimedExam as VodidiDailyStudyExam } from './TimedExam';

export const VodidiDailyStudyList = listOf([documentCourses, videoCourses, exams]);
export const VodidiDailyStudyExamScore = detailOf(exams);
export const VodidiDailyStudyMaterial = listOf(studyMaterials);
export const VodidiDailyStudyMaterialDetail = detailOf(studyMaterials);
