/*
 * Holds the latest main screen and keeps it current between requests. A successful load replaces
 * the whole record; in between, changes in the profile, action points, resources and locked
 * services are written into it. Update and FollowServices announce only real changes, and each
 * announcement also makes the map's buildings look for rewards. News the player has seen is kept
 * out by _shownPartners until the backend has heard of it.
 */
#include "game/api/screens/MainScreenParser.h"

#include "engine/streams/MessageBroker.h"
#include "game/api/endpoints/PartnerRequests.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/partners/LockedServiceParser.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/player/UserParser.h"
#include "game/api/requests/Api.h"
#include "game/api/screens/MiningRefreshMessage.h"
#include "game/api/screens/ReadOnPool.h"
#include "game/api/screens/UserMenuParser.h"

namespace api {

namespace {

// It says which region is open and what each partner has, so it is too important to be given up at once.
constexpr int Tries = 5;
// Five tries of 15 seconds mean that a silent backend is given up after 75.
constexpr float SecondsForEach = 15;

bool IsAvailable(const RewardData& reward) { return reward.Status == RewardStatus::Available; }

}  // namespace

MainScreenParser::MainScreenParser() : ApiDataParser(99999) {
  auto& parsers = The<ApiData>();
  AddTo(this, parsers.Get<UserMenuParser>()->DataChanged().Subscribe(
                  [this](const UserMenuData& menu) { FollowLevels(menu); }));
  AddTo(this, parsers.Get<ActionPointsParser>()->DataChanged().Subscribe([this](const ActionPointsData& energy) {
    Update(&MainScreenData::ActionPoints, energy.CurrentAmount);
  }));
  AddTo(this, parsers.Get<ResourcesParser>()->DataChanged().Subscribe([this](const UserResourcesData& resources) {
    Update(&MainScreenData::Resources, resources.ResourcesAmount);
  }));
  AddTo(this, parsers.Get<LockedServiceParser>()->DataChanged().Subscribe(
                  [this](const std::optional<std::vector<IServicesData>>& rows, const LockedServiceParserArgs&) {
                    if (rows && !rows->empty()) FollowServices();
                  }));
}

Task<> MainScreenParser::Load() {
  auto request = The<Api>().Get<ApiMainScreenGet>();
  auto screen =
      co_await ReadOnPool<MainScreenData>(request->ExecuteWithTimeOut(Tries, SecondsForEach, {}, OnFailure()));
  if (IsDisposed()) co_return;
  if (screen) {
    // Replaced only on success, so a failure leaves the earlier screen in place.
    Data = screen;
    // The answer may still carry news that was shown, and it must go before DataIsReady tells
    // anybody.
    ForgetShown();
    if (!Data->AvailableRegions.empty()) The<ApiData>().Get<UserParser>()->AddRegions(Data->AvailableRegions);
  } else {
    OnRequestFailed();
  }
  // Called after a failure too, or those who wait for an answer would not hear of it.
  DataIsReady(screen.has_value());
}

void MainScreenParser::InvokeDataChangedEvent() {
  ApiDataParser::InvokeDataChangedEvent();
  The<MessageBroker>().Publish(MiningRefreshMessage());
}

void MainScreenParser::Update(int MainScreenData::* count, int value) {
  // Nothing is written before a first load. An equal value stays silent: 30 over 30 does nothing,
  // 20 over 30 is told.
  if (!Data || (*Data).*count == value) return;
  (*Data).*count = value;
  InvokeDataChangedEvent();
}

// Counts levels, where the badge that is asked for by itself counts their rewards.
void MainScreenParser::FollowLevels(const UserMenuData& menu) {
  if (!menu.Levels) return;
  // A level with both rewards counts once here and twice in UpdateLevelRewardsBadge.
  auto hasReward = [](auto& level) { return IsAvailable(level.CommonRewards) || IsAvailable(level.GlintraRewards); };
  Update(&MainScreenData::UnclaimedLevelsRewards, int(std::ranges::count_if(*menu.Levels, hasReward)));
}

// Who has looked at a locked service knows that there is one.
void MainScreenParser::FollowServices() {
  if (!Data || !Data->HasPartnerAvailableToUnlock) return;
  Data->HasPartnerAvailableToUnlock = false;
  InvokeDataChangedEvent();
}

void MainScreenParser::UpdateData(std::function<void()> onUpdated) {
  auto update = OnBehalfOf(this, [this, onUpdated = std::move(onUpdated)] {
    UpdateLevelRewardsBadge();
    TryInvoke(onUpdated);
  });
  auto menu = The<ApiData>().Get<UserMenuParser>();
  // With a fresh profile onUpdated runs before UpdateData returns, otherwise when the request is
  // answered.
  if (!menu->IsRequestResultOutdated()) return update();
  menu->RequestData(false, [update](auto&) { update(); });
}

void MainScreenParser::UpdateLevelRewardsBadge() {
  auto& menu = The<ApiData>().Get<UserMenuParser>()->GetLoadedData();
  if (!Data || !menu || !menu->Levels) return;
  Data->UnclaimedLevelsRewards = 0;
  for (auto& level : *menu->Levels) {
    // Adds 0, 1 or 2 for a level. No event follows, so whoever needs the number reads it in
    // onUpdated.
    Data->UnclaimedLevelsRewards += IsAvailable(level.CommonRewards) + IsAvailable(level.GlintraRewards);
  }
}

void MainScreenParser::UpdatePartnerLevelUp() {
  if (!Data) return;
  RequestData(true, [](const std::optional<MainScreenData>& screen) {
    if (!screen) return;
    for (auto& partner : screen->PartnersWithAvailableRewards) {
      // Sent once for each entry, so two partners in building 3 make two messages for it.
      The<MessageBroker>().Publish(MiningRefreshMessage{partner.BuildingId});
    }
  });
}

// The names are listed before the first wait, so that an answer arriving meanwhile is filtered as
// well. They are taken by value because they are needed after the waits.
Task<> MainScreenParser::TellShown(std::vector<std::string> partners) {
  _shownPartners.insert(_shownPartners.end(), partners.begin(), partners.end());
  ForgetShown();
  InvokeDataChangedEvent();
  co_await The<Api>().Get<ApiPartnerEventsShown>()->ExecuteUntilAnswered(*this, {partners});
  // An answer that is under way may be from before that.
  if (!IsDisposed()) co_await RequestAnew(Failures::Silent);
  // The names are let go only after the request for a fresh answer; from then on, later news of
  // these partners is shown again.
  std::erase_if(_shownPartners, [&](auto& partner) { return std::ranges::count(partners, partner) > 0; });
}

void MainScreenParser::ForgetShown() {
  if (!Data) return;
  std::erase_if(Data->ServiceEvents,
                [this](auto& event) { return std::ranges::count(_shownPartners, event.Category) > 0; });
}

std::optional<int64_t> MainScreenParser::FindRewardingPartner(int64_t buildingId) const {
  if (!Data) return {};
  auto& partners = Data->PartnersWithAvailableRewards;
  // The first match wins: with partners 8 and 9 in building 3 the result is 8.
  auto found = std::ranges::find(partners, buildingId, &PartnerRewardData::BuildingId);
  return found == partners.end() ? std::nullopt : std::optional(found->PartnerId);
}

bool MainScreenParser::IsRewardAvailable(int64_t partnerId) const {
  return Data && std::ranges::count(Data->PartnersWithAvailableRewards, partnerId, &PartnerRewardData::PartnerId) > 0;
}

}  // namespace api
