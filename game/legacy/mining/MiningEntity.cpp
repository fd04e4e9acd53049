/*
 * Holds what can be picked, one mining for each building description, and keeps the stars in step
 * with it. Several events ask the backend for the whole list, and its answer is merged into
 * `_available`. A tap hands the mining to the claims and removes its star at once. If the claim
 * fails, `Restore` puts it back, and `FindOut` asks what became of it and has coins and experience
 * fetched anew. The stars look into `_available` themselves, so a change to it has to be followed
 * by a refresh.
 */
#include "game/legacy/mining/MiningEntity.h"

#include "engine/base/Snapshot.h"
#include "engine/streams/MessageBroker.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/endpoints/TownRequests.h"
#include "game/api/items/MetaData.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/player/UserProgress.h"
#include "game/api/requests/Api.h"
#include "game/legacy/mining/MiningBatchProcessing.h"
#include "game/legacy/mining/MiningBuildingsStars.h"
#include "game/legacy/mining/MiningMessage.h"
#include "game/legacy/products/BuildingControllerDelegate.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"

namespace legacy {

namespace {

using MiningList = std::vector<MiningData>;

// Nothing when it is none.
template <class T>
std::optional<T> Read(const api::ApiResponse& response) {
  // Stays empty for a failed or unreadable response, which isn't the same as an empty list: that
  // one clears the stars.
  std::optional<T> answer;
  auto read = [&](const Json& data) { answer = FromJson<T>(data); };
  if (response.Success) api::ReadJson(response.Bytes, "Mining", read);
  return answer;
}

}  // namespace

MiningEntity::MiningEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _claims = AddTo(this, New<MiningBatchProcessing>({
                            .UserProgress = _ctx.UserProgress,
                            .Coins = _ctx.Coins,
                            .ClaimsFailed = [this](const MiningList& claims) { Restore(claims); },
                        }));
  _stars = AddTo(this, New<MiningBuildingsStars>({
                           .Buildings = _ctx.Buildings,
                           .StarView = _ctx.StarView,
                           .HasStar = [this](const api::MetaData& meta) { return _available.contains(meta.Id); },
                           .TapPerform = _ctx.TapPerform,
                           .StarTapped = [this](const Ref<MiningStarView>& star) { OnStarTapped(star); },
                       }));
  AddTo(this, _ctx.IsMainScreenIdle->Subscribe([this](bool isIdle) {
    if (!isIdle) _claims->EnqueueBatch();
  }));
  AddTo(this, _ctx.MiningStarsEnabled->Changes().Subscribe([this](bool areEnabled) {
    if (!areEnabled) return Clear();
    RequestAllAvailable();
  }));
  AddTo(this, The<MessageBroker>().Receive<MiningMessage>().Subscribe([this] { RequestAllAvailable(); }));
  AddTo(this, _ctx.BuildingPurchased.Subscribe([this] { RequestAllAvailable(); }));
  // Partners and seasons bring some to the open town.
  AddTo(this, The<MessageBroker>().Receive<ProductsRefreshedResponseMessage>().Skip(1).Subscribe(
                  [this] { RequestAllAvailable(); }));
  AddTo(this, _ctx.BuildingSold.Subscribe([this](int64_t metaId) { Remove(metaId); }));
}

bool MiningEntity::IsAvailabilityWanted() const {
  return !IsDisposed() && _ctx.MiningStarsEnabled->Value() && !The<minigames::frame::TutorialFlow>().PlayingTutorial;
}

Task<> MiningEntity::RequestAllAvailable() {
  if (!IsAvailabilityWanted()) co_return;
  // Both are kept to be compared after the wait: a newer question makes this answer void, and a
  // batch granted meanwhile makes it stale.
  int question = ++_questions, granted = _claims->GrantedBatches();
  auto response = co_await The<api::Api>().Get<api::ApiMiningAvailable>()->ExecuteUntilAnswered(*this);
  if (question != _questions || !IsAvailabilityWanted()) co_return;
  // It may be older than what the player has got meanwhile, and would bring that star back.
  if (granted != _claims->GrantedBatches()) co_return co_await RequestAllAvailable();
  auto listed = Read<MiningList>(*response);
  if (!listed) co_return;
  std::set<int64_t> metaIds;
  for (auto& mining : *listed) {
    // The backend may not know yet that the player has it.
    if (_claims->IsClaiming(mining.Id)) continue;
    Add(mining);
    metaIds.insert(mining.MetaId);
  }
  // Goes through a copy, since `Remove` erases from the map.
  for (auto& [metaId, mining] : Snapshot(_available)) {
    if (!metaIds.contains(metaId)) Remove(metaId);
  }
}

// The ids are held by value here and below, as the coroutine runs on after its caller has
// returned.
Task<> MiningEntity::FindOut(std::vector<int64_t> miningIds) {
  constexpr float LongestWayOfAClaim = 30;
  // It may be only the answer that got lost.
  co_await AskWhetherGranted(miningIds);
  // Or the claim itself is late, and is granted after all.
  co_await Delay(LongestWayOfAClaim, TimeKind::Real);
  co_await AskWhetherGranted(miningIds);
}

Task<> MiningEntity::AskWhetherGranted(std::vector<int64_t> miningIds) {
  auto request = The<api::Api>().Get<api::ApiMiningAvailableIds>();
  auto response = co_await request->ExecuteUntilAnswered(*this, {.miningIds = miningIds});
  auto listed = IsDisposed() ? std::nullopt : Read<MiningList>(*response);
  if (!listed) co_return;
  for (int64_t id : miningIds) {
    // Claimed again meanwhile, so that claim's own outcome decides.
    if (_claims->IsClaiming(id)) continue;
    auto found = std::ranges::find(*listed, id, &MiningData::Id);
    if (found != listed->end()) {
      if (IsAvailabilityWanted()) Add(*found);
    } else {
      // Searched by the mining's own id, not the description's: the same buildings may offer a
      // newer mining by now, which must stay.
      auto gone = std::ranges::find_if(_available, [id](auto& entry) { return entry.second.Id == id; });
      if (gone != _available.end()) Remove(gone->first);
    }
  }
  // Runs also while the stars are switched off, since the totals matter either way.
  co_await CountAnew();
}

Task<> MiningEntity::CountAnew() {
  // An answer from before a claim that has begun meanwhile would take back what that brings.
  do {
    co_await WaitUntil([this] { return IsDisposed() || !_claims->IsClaiming(); });
    if (IsDisposed()) co_return;
    // A claim begun during either request has both made again once it is settled.
    co_await The<api::ApiData>().Get<api::ResourcesParser>()->RequestAnew(api::Failures::Silent);
    co_await _ctx.UserProgress->Update();
  } while (!IsDisposed() && _claims->IsClaiming());
}

void MiningEntity::Add(const MiningData& mining) {
  // Comes before the refresh, which asks `HasStar` and so reads this map.
  _available[mining.MetaId] = mining;
  _stars->Refresh(mining.MetaId);
}

void MiningEntity::Remove(int64_t metaId) {
  if (_available.erase(metaId)) _stars->Refresh(metaId);
}

void MiningEntity::Clear() {
  _available.clear();
  _stars->RefreshAll();
}

// Their stars are back at once, also while nobody can tell whether they are still there to be had.
void MiningEntity::Restore(const MiningList& claims) {
  std::vector<int64_t> ids;
  for (auto& mining : claims) {
    ids.push_back(mining.Id);
    // A newer mining of the same buildings is not overwritten by the returned one.
    if (IsAvailabilityWanted() && !_available.contains(mining.MetaId)) Add(mining);
  }
  // Not waited for, as it can go on for over 30 seconds.
  FindOut(std::move(ids));
}

void MiningEntity::OnStarTapped(const Ref<MiningStarView>& star) {
  auto found = _available.find(star->MetaId);
  if (found == _available.end() || !_ctx.IsMainScreenIdle->Value()) return;
  // A copy, because `Remove` erases the entry while the reward is still needed.
  MiningData mining = found->second;
  _claims->Claim(mining);
  The<analytics::AnalyticsApi>().ReportEvent("mining_clicked", ToText({{"id", std::to_string(mining.MetaId)}}));
  // Needs the claim made first, so that the first tap of a batch gives 1 and the next 2.
  star->PlayTapSound(_claims->AccumulatingBatchSize());
  Remove(mining.MetaId);
  // A mining without a reward to show lets nothing fly, though it is claimed all the same.
  if (auto [type, count] = mining.Reward.FirstReward(); count > 0) {
    _ctx.PlayRewardVfx->Execute(
        {.Position = star->GetTransform().Position(), .RewardType = type, .RewardCount = count});
  }
}

}  // namespace legacy
