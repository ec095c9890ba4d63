/*
 * Gives the replacement form a page of its own, where only its button saves.
 */
import { FormPage } from '@/ui/forms/FormPage';
import { ReplacementCriteriaForm } from './ReplacementCriteriaForm';

export const ReplacementCriteriaScreen = () => (
  <FormPage>
    <ReplacementCriteriaForm />
  </FormPage>
);
