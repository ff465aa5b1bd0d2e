import '@/slices';

export { answerWith, later } from '@/core/answers.testing';
