/*
 * Fetches the subscription state with its points, keeps the latest answer in Data, and tells the
 * host to refresh after each one. ActivateGlintra changes only the local copy, which the next
 * parsed answer replaces as a whole.
 */
#include "game/api/player/GlintraPointsParser.h"

#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/fields/ReadBy.h"
#include "game/api/requests/Api.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"

namespace api {

void GlintraPointsData::Fields(engine::Fields& f) {
  // The number is wrapped in an object: {"pointsAmount": 7} gives 7.
  f.Through<ReadBy<Inner<int, "pointsAmount">>>("userGlintraPoints", PointsAmount, FieldOption::NullIsMissing);
  f("hasGlintra", HasGlintra, FieldOption::Required);
  f("isTemporaryGlintraActivated", IsTemporaryGlintraActivated, FieldOption::NullIsMissing);
}

void GlintraPointsParser::OnRequestData() { Receive(The<Api>().Get<ApiUserGlintraInfo>()->Execute(OnFailure())); }

void GlintraPointsParser::OnParseJson(const Json& data) {
  Data = FromJson<GlintraPointsData>(data);
  SendRefreshNativePlaqueRequest();
}

void GlintraPointsParser::ActivateGlintra() {
  // HasGlintra() is false without Data, so a blank record with 0 points is made to hold the flag.
  if (!Data) Data.emplace();
  Data->HasGlintra = true;
}

void GlintraPointsParser::SendRefreshNativePlaqueRequest() {
  using namespace host;
  The<NativeBridgeInstance>().SendToNative(NativeBridgeJsonBuilder::CreateTypeData(GameTypes::REFRESH_PLAQUE));
}

}  // namespace api
