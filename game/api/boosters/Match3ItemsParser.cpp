/*
 * Executes the booster request with the parser's failure handler and hands the pending result to
 * `Receive`.
 */
#include "game/api/boosters/Match3ItemsParser.h"

#include "game/api/endpoints/MiniGameRequests.h"
#include "game/api/requests/Api.h"

namespace api {

void Match3ItemsParser::OnRequestData() { Receive(The<Api>().Get<ApiGetMatch3Items>()->Execute(OnFailure())); }

}  // namespace api
