/** @jest-environment-options {"customExportConditions": ["node"]} */
import { testPart } from './malformedAnswers';

testPart(3);
