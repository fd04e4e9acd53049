/*
 * Loads the player and keeps the list of open regions, which grows through loaded answers, through
 * regions told by other answers and through openings that the backend has confirmed. Changes made
 * before the first load go into fresh, empty data. Of the methods here that change the data
 * directly, only `AddRegions` announces it.
 */
#include "game/api/player/UserParser.h"

#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/endpoints/TownRequests.h"
#include "game/api/requests/Api.h"

namespace api {

namespace {

// It is open to everybody.
constexpr auto Airport = "AIRPORT";

// Doesn't look for duplicates, so a region that is already open is listed again.
void Append(std::vector<std::string>& list, const std::vector<std::string>& regions) {
  list.insert(list.end(), regions.begin(), regions.end());
}

}  // namespace

void UserData::Fields(engine::Fields& f) {
  f("id", UserId, FieldOption::Required);
  f("experience", Experience, FieldOption::Required);
  f("country", Country, FieldOption::Required);
  f("availableRegions", AvailableRegions, FieldOption::Required);
}

void UserParser::OnRequestData() { Receive(The<Api>().Get<ApiUser>()->Execute(OnFailure())); }

UserData UserParser::Read(const Json& data) {
  auto user = FromJson<UserData>(data);
  // Adds the airport only if the answer lacks it, so reading doesn't list it twice.
  if (std::ranges::count(user.AvailableRegions, Airport) == 0) user.AvailableRegions.push_back(Airport);
  return user;
}

void UserParser::UpdateData(const UserData& userData) {
  auto& user = LoadedOrNew();
  user.UserId = userData.UserId;
  user.Experience = userData.Experience;
  user.AvailableRegions = userData.AvailableRegions;
}

void UserParser::AddRegions(const std::vector<std::string>& regions) {
  Append(LoadedOrNew().AvailableRegions, regions);
  InvokeDataChangedEvent();
}

// Takes its arguments by value, because they are needed after the wait, when the caller's own may
// be gone.
Task<> UserParser::Open(std::vector<std::string> regions, Completed onComplete) {
  auto response = co_await The<Api>().Get<ApiUserMapRegions>()->Execute({regions});
  if (IsDisposed()) co_return;
  if (response->Success) Append(LoadedOrNew().AvailableRegions, regions);
  TryInvoke(onComplete, response->Success);
}

}  // namespace api
