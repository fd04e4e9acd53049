/*
 * Keeps the shared level properties in step with the backend. Experience that reaches its target,
 * or a signal from ReadUserLevel, makes it ask for the level and the menu; SetUserProgress
 * publishes the level, and UpdateLevelUpRewards picks the reward to show from the menu. Answers
 * may come late or after disposal, so the coroutines check for that before they change any state.
 */
#include "game/town/profile/UserLevelLogic.h"

#include "engine/tasks/UntilAnswered.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/network/endpoints/PlayerRequests.h"

namespace town {

namespace {

bool IsAvailable(const data::RewardWidthStatus& reward) { return reward.Status == data::LootStatus::AVAILABLE; }

data::RewardMap RewardsOf(const data::LevelProgress& level, bool withBonus) {
  auto& common = level.CommonReward.Reward;
  data::RewardMap rewards;
  // The bonus is added before the split by type, so a type that is in both parts gets one entry.
  // Types without a count are left out.
  for (auto [type, count] :
       data::ToRewardTypesDictionary(withBonus ? level.BonusGlintraReward.Reward + common : common)) {
    if (count > 0) rewards[type] = count;
  }
  return rewards;
}

}  // namespace

UserLevelLogic::UserLevelLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  _ctx.HasUserLevelUp->Set(_ctx.MainScreenData->NotificationBadges.LevelUpAvailable);
  // Must come before the subscription to the experience: the target is still 0, which an
  // experience of 0 would already reach, and HandleExperience would ask for a new level.
  SetUserProgress(_ctx.MainScreenData->CurrentLevel);
  auto experience = _ctx.UserResources->Get(data::RewardType::Experience);
  AddTo(this, experience->Subscribe([this](int amount) { HandleExperience(amount); }));
  AddTo(this, _ctx.SetUserLevel.Subscribe([this](const data::LevelWithProgress& level) { SetUserProgress(level); }));
  AddTo(this, _ctx.ReadUserLevel.Subscribe([this] { HandleUserLevelUp(); }));
  RequestUserMenu();
}

Task<bool> UserLevelLogic::UpdateUserMenu() {
  return UntilAnswered(*this, [this] { return AskForMenu(Quietly(_ctx.NetworkClient)); });
}

Task<bool> UserLevelLogic::AskForMenu(Ref<network::INetworkClient> client) {
  int request = ++_menuRequests;
  auto menu = co_await network::UserMenuRequest(client).GetAsync();
  if (IsDisposed() || !menu) co_return false;
  // When request 2 is answered before request 1, the answer to 1 is dropped here. It still counts
  // as success, since a later menu is already in and there is no need to ask again.
  if (request < _latestMenu) co_return true;
  _latestMenu = request;
  _userMenuReceived->Execute(*menu);
  UpdateLevelUpRewards(*menu);
  co_return true;
}

Task<std::optional<data::DeliveredLoot>> UserLevelLogic::Claim(int level) {
  auto loot = co_await network::LevelUpRewardRequest(_ctx.NetworkClient).PostAsync(level);
  co_return loot ? std::optional(loot->CommonPart + loot->BonusGlintraPart) : std::nullopt;
}

void UserLevelLogic::SetUserProgress(const data::LevelWithProgress& level) {
  // Not as the first is told, nor at the top, where experience reaches its target again and again.
  bool hasRisen = _level > 0 && level.CurrentLevel > _level;
  _level = level.CurrentLevel;
  // Set before the experience below, whose subscription leads to HandleExperience: 120 of 300
  // measured against an old target of 100 would ask for a level again.
  _currentProgressTarget = level.Progress.Counter.Target;
  _ctx.UserLevel->Set(_level);
  _ctx.UserLevelProgress->Set(level.Progress.ToFloat());
  _ctx.UserResources->Set(data::RewardType::Experience, level.Progress.Counter.Current);
  // Comes last, so that whoever listens finds level, progress and experience already up to date.
  if (hasRisen) _ctx.UserLevelUp->Execute();
}

void UserLevelLogic::HandleExperience(int experience) {
  _ctx.UserLevelProgress->Set(data::Progress{{experience, _currentProgressTarget}}.ToFloat());
  if (experience >= _currentProgressTarget) HandleUserLevelUp();
}

Task<> UserLevelLogic::HandleUserLevelUp() {
  auto level = co_await UntilAnswered(*this, _askers, [this] {
    return ReadBetweenBookings(_ctx.UserResources, [this] { return AskForLevelAndMenu(); });
  });
  // Rewards in a row ask several times, and the answers may overtake each other.
  if (!IsDisposed() && level && level->CurrentLevel >= _level) SetUserProgress(*level);
}

Task<std::optional<data::LevelWithProgress>> UserLevelLogic::AskForLevelAndMenu() {
  auto level = co_await network::LevelUpInfoRequest(Quietly(_ctx.NetworkClient)).GetAsync();
  // The menu is waited for before the level is handed on, so the rewards are brought up to date
  // before UserLevelUp is executed.
  if (!IsDisposed() && level) co_await UpdateUserMenu();
  co_return level;
}

// Prefers the first level in the list whose common reward is available, whatever the player's
// level. At level 7 with the reward of level 6 unclaimed it offers 6; with nothing to claim it
// shows 8, and if the list has no 8, nothing.
void UserLevelLogic::UpdateLevelUpRewards(const data::UserMenu& menu) {
  auto& levels = menu.LevelUpInfos.LevelUpInfos;
  auto claimable = std::ranges::find_if(levels, IsAvailable, &data::LevelProgress::CommonReward);
  auto next = std::ranges::find(levels, _ctx.UserLevel->Value() + 1, &data::LevelProgress::Level);
  _ctx.HasUserLevelUp->Set(claimable != levels.end());
  if (claimable != levels.end()) {
    _nextReward->Set(
        LevelReward{claimable->Level, true, RewardsOf(*claimable, IsAvailable(claimable->BonusGlintraReward))});
  } else if (next != levels.end()) {
    // Here the bonus is counted if the player has Glintra, while above it must itself be
    // available.
    _nextReward->Set(LevelReward{next->Level, false, RewardsOf(*next, menu.HasGlintra)});
  } else {
    _nextReward->Set(std::nullopt);
  }
}

}  // namespace town
