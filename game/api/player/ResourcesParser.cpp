/*
 * Reads the player's coins from the backend's answer; both fields are required, and a failed
 * request goes to `OnFailure`.
 */
#include "game/api/player/ResourcesParser.h"

#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/requests/Api.h"

namespace api {

void UserResourcesData::Fields(engine::Fields& f) {
  f("userId", UserId, FieldOption::Required);
  f("resourcesAmount", ResourcesAmount, FieldOption::Required);
}

void ResourcesParser::OnRequestData() { Receive(The<Api>().Get<ApiUserResources>()->Execute(OnFailure())); }

}  // namespace api
