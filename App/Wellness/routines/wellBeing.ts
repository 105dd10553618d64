import { Recommender } from '@tessarin/service-clients/recommender';
import { listOf, record } from '@tessarin/shape';
import { AppConfig } from '../../Config/AppConfig';
import { CoreDataApi } from '../../Services/coreDataApi';
import { selectAccessToken } from '../../Session/state/login';
import { selectPatientProfile } from '../../Session/state/patient';
import { call, put, type Routine, select } from '../../Store/effects';
import { score, wbiRecommendation } from '../state/recommendations';
import { WellBeingTypes } from '../state/wellBeing';

const assessment = record({}, { score });

export function* getLatestWellBeingAssessment(): Routine {
  try {
    const { id } = yield* select(selectPatientProfile);
    if (!id) throw new Error('The member has no id yet');
    const api = CoreDataApi.create(yield* select(selectAccessToken));
    const answer = yield* call(api.getMemberQuestionnaires<unknown>, {
      memberId: id,
      params: { type: 'WBI', limit: 1 },
    });
    if (!answer.ok) throw new Error(answer.problem);
    yield* put(WellBeingTypes.getLatestSuccess(assessment(answer.data?.data?.[0]) ?? null));
  } catch {
    yield* put(WellBeingTypes.getLatestFailure());
  }
}

export function* getRecommendations(): Routine {
  try {
    const service = new Recommender.Service(yield* select(selectAccessToken), AppConfig.RECOMMENDER_SERVICE_URL);
    const recommendations = listOf(wbiRecommendation)(yield* call(service.getWbiRecommendations));
    if (!recommendations) throw new Error('No list of recommendations');
    yield* put(WellBeingTypes.getRecommendationsSuccess(recommendations));
  } catch {
    yield* put(WellBeingTypes.getRecommendationsFailure());
  }
}
