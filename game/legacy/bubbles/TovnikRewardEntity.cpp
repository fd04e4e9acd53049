/*
 * Hands out presents to people on the map, some with a reward inside, and claims that reward when
 * one is tapped. UpdateRewards takes in the state of the pinata, from which UpdateBubbles adds or
 * removes presents through the target provider. A tap runs through HandleTapPerformed, which
 * claims, takes the present away, plays the result, releases the person and fills up again.
 * _allTargets holds who carries a present; each of them is reserved at the provider until
 * released. When the rewards have run out, a timer asks for the pinata again.
 */
#include "game/legacy/bubbles/TovnikRewardEntity.h"

#include "engine/sound/Sounds.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/api/rewards/RewardParserUtils.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/legacy/bubbles/BubbleTargetProviderEntity.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/network/http/ServerTime.h"

namespace legacy {

namespace {

// In seconds.
constexpr float OwnerReleaseDelay = 1.5f;
constexpr float AfterRewardShowDelay = 0.55f;
// With the release delay added, a person whose present was empty is free again after 1.2 + 0.6 +
// 1.5 = 3.3 seconds.
constexpr float FailBubbleShowDuration = 1.2f, FailBubbleCloseDuration = 0.6f;

// Limits the particles and not the reward: a count of 12 flies as 5 particles, a count of 3 as 3.
constexpr int RewardParticlesLimit = 5;
constexpr Vec3 RewardRectOffset{0, 40, 0};

// The kind keeps the present and the fail bubble of one person apart, so that hiding the one
// leaves the other alone.
std::string BubbleIdOf(const IBubbleTarget& target, std::string_view kind) {
  return fmt::format("{}-tovnik-reward-bubble{}", target.BubbleTransform()->InstanceId(), kind);
}

}  // namespace

TovnikRewardEntity::TovnikRewardEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  // Without a key there is nothing to draw a present from. Returning before the subscriptions
  // leaves the entity idle.
  if (_ctx.BubbleViewKeys.empty()) {
    Log::Error("TovnikRewardEntity BubbleViewKeys is empty!");
    return;
  }
  // Both must exist before the first UpdateRewards below, which sets them.
  _nextUpdateTimer = AddTo(this, New<SerialDisposable>());
  _waitForTargets = AddTo(this, New<SerialDisposable>());

  auto& pinatas = *_ctx.AllPinatas;
  // A pinata that is there already won't be announced by Added, so it is read at once.
  if (auto* known = pinatas.Find(PinataId)) UpdateRewards(*known);
  auto isOurs = [](const std::string& id, auto&) { return id == PinataId; };
  AddTo(this, pinatas.Removed().Where(isOurs).Subscribe([this] { UpdateRewards({}); }));
  AddTo(this, pinatas.Added().Where(isOurs).Subscribe([this](auto&, auto& pinata) { UpdateRewards(pinata); }));
  AddTo(this,
        _ctx.BubbleTapPerform.Subscribe([this](const Ref<IBubbleTarget>& target) { HandleTapPerformed(target); }));
  AddTo(this, _ctx.OnOnboardingClosed.Subscribe([this] { HandleOnboardingClosed(); }));
}

Task<> TovnikRewardEntity::UpdateRewards() {
  auto pinata = co_await TryInvoke(_ctx.GetPinataTask, PinataId);
  // When no pinata comes back, a default one is applied, just as after a removal.
  if (!IsDisposed()) UpdateRewards(pinata.value_or(data::PinataAvalibility()));
}

void TovnikRewardEntity::UpdateRewards(const data::PinataAvalibility& pinata) {
  _rewardsAvailable = pinata.AvailableUsages;
  _actorsInvolved = pinata.ClientPreferences.InvolvedActors;
  _activatableActors = pinata.ClientPreferences.ActivatableActors;
  _ctx.HasTovnikRewardPinata->Set(_actorsInvolved > 0 && _rewardsAvailable > 0);
  UpdateBubbles();
  ScheduleNextRewardsUpdate(pinata.NextRewardAvailableAt);
}

void TovnikRewardEntity::ScheduleNextRewardsUpdate(DateTime nextRewardTime) {
  double seconds = std::chrono::duration<double>(nextRewardTime - The<network::ServerTime>().UtcNow()).count();
  // Only worth waiting for when nothing is left and the time lies ahead. In other cases the null
  // ends a timer set earlier.
  bool isAwaited = _rewardsAvailable < 1 && seconds > 0;
  _nextUpdateTimer->Set(isAwaited ? Timer(seconds, TimeKind::Real).Subscribe([this] { UpdateRewards(); }) : nullptr);
}

// What people carry already, they keep, also when there is nothing more to be found.
void TovnikRewardEntity::UpdateBubbles() {
  // Drops a wait that is still running, so that PlaceBubbles doesn't run once for each update.
  _waitForTargets->Set(nullptr);
  if (_actorsInvolved < 1) HideAllBubbles();
  if (_actorsInvolved < 1 || _rewardsAvailable < 1) return WithdrawRequest();
  auto isReady = [targets = _ctx.BubbleTargetProvider] { return targets->IsBubbleTargetsReady(); };
  _waitForTargets->Set(EveryFrame().Where(isReady).First().Subscribe([this] { PlaceBubbles(); }));
}

// Fewer rewards than could be carried at a time mean fewer presents, so that finding one stays as likely.
int TovnikRewardEntity::WantedBubbles() const {
  // This also keeps a zero out of the division below, as no count of rewards from zero up is less
  // than zero actors.
  if (_rewardsAvailable >= _activatableActors) return _actorsInvolved;
  // Rounds down: with 3 rewards, 4 activatable and 5 involved actors, 15 / 4 gives 3 presents.
  return _rewardsAvailable * _actorsInvolved / _activatableActors;
}

void TovnikRewardEntity::PlaceBubbles() {
  // The old request may still have entries in the provider's queue, which would come on top of
  // those asked for now.
  WithdrawRequest();
  int missing = WantedBubbles() - int(_allTargets.size());
  // There are enough presents, but more rewards may have become available. The loop puts them into
  // presents without one, until the limit is reached or each has its own.
  if (missing < 1) {
    while (TryMoveReward()) continue;
    return;
  }
  auto targets = _ctx.BubbleTargetProvider->TryReserveTargets(missing);
  for (auto& target : targets) ShowPresent(target);

  // Some may still be on their way to the town.
  _targetRequest = New<BubbleTargetRequest>([this](const Ref<IBubbleTarget>& target) {
    // Checked anew for each offer, since the numbers may have changed between the request and the
    // offer.
    if (int(_allTargets.size()) >= _actorsInvolved) return false;
    ShowPresent(target);
    return true;
  });
  // Asks only for the rest: with 5 missing and 2 reserved, 3 more offers.
  _ctx.BubbleTargetProvider->RequestTargets(_targetRequest, missing - int(targets.size()));
}

void TovnikRewardEntity::WithdrawRequest() {
  // The provider keeps its queued entries, but skips them once the request is invalid.
  if (auto request = std::exchange(_targetRequest, nullptr)) request->Invalidate();
}

void TovnikRewardEntity::ShowPresent(const Ref<IBubbleTarget>& target) {
  auto id = BubbleIdOf(*target, "");
  // Entered before TryMoveReward, so that this present can get the reward. It goes to the first
  // one without, which may be another.
  _allTargets[target] = {id};
  TryMoveReward();
  _ctx.ShowBubble->Execute({id, DrawOneOf(_ctx.BubbleViewKeys), target->BubbleTransform(), true});
  target->Activate();
}

void TovnikRewardEntity::HideAllBubbles() {
  // The map is emptied first, because a release can offer the target to a request right away, and
  // nothing may change the map while the loop runs.
  for (auto& [target, present] : std::exchange(_allTargets, {})) {
    _ctx.HideBubble->Execute({present.BubbleId});
    if (target) target->Deactivate();
    _ctx.BubbleTargetProvider->ReleaseTarget(target);
  }
}

bool TovnikRewardEntity::TryMoveReward() {
  auto hasReward = [](auto& entry) { return entry.second.HasReward; };
  // With 3 rewards available and 2 activatable actors, no more than 2 presents hold one.
  if (std::ranges::count_if(_allTargets, hasReward) >= std::min(_rewardsAvailable, _activatableActors)) return false;
  for (auto entry = _allTargets.begin(); entry != _allTargets.end(); ++entry) {
    // Marks the entry and tells whether it was unmarked before, so the loop stops at the first
    // that gains a reward.
    if (!std::exchange(entry.value().HasReward, true)) return true;
  }
  return false;
}

Task<> TovnikRewardEntity::HandleTapPerformed(Ref<IBubbleTarget> target) {
  auto tapped = _allTargets.find(target);
  // One tap at a time: while a claim or its animation is running, further taps are ignored.
  if (_lockBubbleTap || tapped == _allTargets.end()) co_return;
  _lockBubbleTap = true;
  // Copied before the wait, during which the entry may be erased and the iterator become invalid.
  bool hasReward = tapped->second.HasReward;
  std::optional<api::RewardData> reward;
  if (hasReward) reward = co_await ClaimReward();
  if (IsDisposed()) co_return;
  Json contents = reward ? api::RewardParserUtils::ToAnalyticsRewardDictionary(*reward) : Json::object();
  _ctx.TallyxAnalytics->GetTallyx()->TovnikRewardBubbleTap({hasReward}, {contents});

  // Meanwhile, all presents may have gone.
  bool isOurs = TakePresent(target);
  if (reward && target) co_await ShowRewardAnimation(target, *reward);
  // Unlocked before the fail bubble, so that other presents can be tapped while it shows.
  _lockBubbleTap = false;
  if (!reward && target && isOurs) co_await ShowFailBubble(target);
  if (IsDisposed()) co_return;
  // If the present went during the claim, HideAllBubbles has released the person already, and a
  // second release could free them under a new holder. The delay keeps them reserved, so the
  // refill below picks somebody else.
  if (isOurs) _ctx.BubbleTargetProvider->ReleaseTarget(target, OwnerReleaseDelay);
  UpdateBubbles();
  if (reward) _ctx.RewardClaimed->Execute(*reward);
}

bool TovnikRewardEntity::TakePresent(const Ref<IBubbleTarget>& target) {
  auto found = _allTargets.find(target);
  if (found == _allTargets.end()) return false;
  // Copied, as the erase destroys the entry that holds it.
  auto id = found->second.BubbleId;
  _allTargets.erase(found);
  if (target) target->Deactivate();
  _ctx.HideBubble->Execute({id, true});
  The<Sounds>().Play("event:/RegionMap/BubblePops");
  return true;
}

Task<std::optional<api::RewardData>> TovnikRewardEntity::ClaimReward() {
  // This and the failures below give no reward, so the tap ends like one on an empty present.
  if (_rewardsAvailable < 1) {
    Log::Error("{}: failed to claim: no rewards are available", PinataId);
    co_return std::nullopt;
  }
  auto claim = co_await WaitForAnswer(TryInvoke(_ctx.ClaimPinataRewardTask, PinataId));
  if (IsDisposed()) co_return std::nullopt;
  if (!claim) {
    Log::Error("{}: failed to claim: reward data is null", PinataId);
    co_return std::nullopt;
  }
  // The answer brings the new count and time, which UpdateBubbles relies on after the tap.
  _rewardsAvailable = claim->AvailableUsages;
  ScheduleNextRewardsUpdate(claim->NextRewardTime);
  co_return claim->GetRewardData();
}

Task<> TovnikRewardEntity::ShowRewardAnimation(Ref<IBubbleTarget> target, api::RewardData reward) {
  // One effect for each type that has a count, in the order of the enum, with a pause after each.
  // Two types take 1.1 seconds.
  for (auto& member : EnumMembers<api::RewardType>()) {
    auto type = api::RewardType(member.Value);
    int count = reward.GetCount(type);
    if (count <= 0) continue;
    _ctx.PlayRewardVfx->Execute({
        .RewardRectOffset = RewardRectOffset,
        .RewardType = type,
        .RewardCount = count,
        .Target = target->BubbleTransform(),
        .ParticlesCount = std::min(count, RewardParticlesLimit),
        .OnClaimComplete = TryInvoke(_ctx.GetCounterRefreshAction, type, count),
    });
    co_await Delay(AfterRewardShowDelay);
    // The person may have left during the pause, and the next effect would need their transform.
    if (IsDisposed() || !target) co_return;
  }
}

Task<> TovnikRewardEntity::ShowFailBubble(Ref<IBubbleTarget> target) {
  // Without keys there is no waiting either, and the release follows at once.
  if (_ctx.FailBubbleViewKeys.empty()) co_return;
  auto id = BubbleIdOf(*target, "-fail");
  _ctx.ShowBubble->Execute({id, DrawOneOf(_ctx.FailBubbleViewKeys), target->BubbleTransform(), true});
  co_await Delay(FailBubbleShowDuration);
  if (IsDisposed()) co_return;
  _ctx.HideBubble->Execute({id, true});
  co_await Delay(FailBubbleCloseDuration);
}

void TovnikRewardEntity::HandleOnboardingClosed() {
  if (_allTargets.empty()) return;
  auto& focus = The<FocusControl>();
  // Switched on just for this call and then put back, so the player's view goes to a person
  // whatever the setting was.
  bool before = std::exchange(focus.FocusOnCharacters, true);
  // The map keeps the order of insertion, so this is the person who has carried a present the
  // longest.
  focus.FocusOnCharacter(_allTargets.front().first->BubbleTransform()->Position());
  focus.FocusOnCharacters = before;
}

}  // namespace legacy
