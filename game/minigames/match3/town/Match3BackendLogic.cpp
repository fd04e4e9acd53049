#include "game/minigames/match3/town/Match3BackendLogic.h"

#include "engine/tasks/Combine.h"
#include "game/api/minigames/WinReports.h"
#include "game/api/responses/ApiResponse.h"
#include "game/minigames/match3/analytics/LevelFacts.h"
#include "game/network/endpoints/MiniGameRequests.h"
#include "game/network/endpoints/PlayerRequests.h"

namespace match3 {

namespace {

constexpr float Patience = api::WinReports::LongestWait;

// The backend tells neither what a random level costs nor what it pays, so both sides have to know.
data::MiniGameStatus GetRandomStatus(const data::StartRandomData& drawn) {
  constexpr int Cost = 10, Coins = 300, Experience = 15;
  data::LootExplanation reward{
      .Experience = Experience,
      .Currencies = {{.Value = Coins + drawn.Config.AdditionalCoins, .Type = data::GameCurrencyType::COINS}},
  };
  return {
      .MetaBusinessId = BusinessId,
      .CurrentLevel = drawn.Level,
      .Reward = {.Experience = Experience},
      .CompositeReward = {.CommonReward = {.Reward = reward}},
      .ActionPoints = Cost,
      .Status = data::MiniGameLockStatus::UNLOCKED,
      .Config = drawn.Config,
  };
}

}  // namespace

Match3BackendLogic::Match3BackendLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _isStatusInDoubt(!The<api::WinReports>().AreAllTold(BusinessId)) {}

int Match3BackendLogic::GetCoinsReward() const {
  return _levelStatus.CompositeReward.CommonReward.Reward.GetCount(data::RewardType::Coins);
}

Task<std::optional<data::Match3ItemCounts>> Match3BackendLogic::StartNewLevel() {
  if (std::exchange(_isStatusInDoubt, false)) {
    // Before it knows of a win, the backend would tell the same level again.
    co_await The<api::WinReports>().WhenTold(Patience, BusinessId);
    co_await RefreshLevelStatus();
  }
  if (IsDisposed()) co_return std::nullopt;
  // For the card at the end, as the level may begin and end in a tunnel. Nobody waits for these.
  GetCurrentCoins();
  GetCurrentActionPoints();
  // Before the level is paid for, as it can't be played without an answer.
  auto items = co_await network::Match3ItemsRequest(_ctx.NetworkClient).GetAsync();
  if (IsDisposed() || !items || !co_await PayForLevel()) co_return std::nullopt;
  _actionPoints = std::max(0, _actionPoints - _levelStatus.ActionPoints);
  co_return ParseMatch3Items(items);
}

Task<bool> Match3BackendLogic::PayForLevel() {
  if (!IsRandomLevel()) {
    co_return co_await network::MiniGameStartRequest(_ctx.NetworkClient)
        .PostAsync(BusinessId, _levelStatus.CurrentLevel);
  }
  // The backend keeps one drawn level at a time, and would forget the one that was won.
  if (The<api::WinReports>().MayArriveSoon(BusinessId)) co_return false;
  auto drawn = co_await network::StartRandomRequest(_ctx.NetworkClient).PostAsync(BusinessId);
  if (drawn) UpdateLevelStatus(GetRandomStatus(*drawn));
  co_return drawn.has_value();
}

Task<bool> Match3BackendLogic::HandleLevelSuccess(int level) {
  bool isRandom = IsRandomLevel();
  auto report = The<api::WinReports>().Report({BusinessId, level, isRandom});
  _isStatusInDoubt = true;
  // It arrives in any case. Only the player doesn't wait for ever.
  co_await WhenAny(report, Delay(Patience, TimeKind::Awake));
  if (IsDisposed() || !report.IsDone() || !report.Result()->Success) co_return false;
  _isStatusInDoubt = false;
  // For the card, if the backend can't be asked in the same moment.
  _coins += GetCoinsReward();
  if (isRandom) co_return true;
  auto next = report.Result()->GetObject<data::MiniGameSuccessData>().NextStatus;
  _isStatusInDoubt = next.IsEmpty();
  UpdateLevelStatus(next);
  co_return true;
}

Task<> Match3BackendLogic::HandleLevelFailed() {
  int level = _levelStatus.CurrentLevel;
  if (The<api::WinReports>().IsKept(BusinessId, level)) co_return;
  if (IsRandomLevel()) {
    co_await network::FailRandomRequest(_quietClient).PostAsync(BusinessId, level);
  } else if (auto answer = co_await network::MiniGameFailRequest(_quietClient).PostAsync(BusinessId, level)) {
    UpdateLevelStatus(answer->NextStatus);
  }
}

void Match3BackendLogic::SpendBooster(data::Match3ItemType type) const {
  network::UseMatch3ItemRequest(_quietClient, type).PostAsync();
}

Task<int> Match3BackendLogic::GetCurrentCoins() {
  auto resources = co_await network::UserResourcesRequest(_quietClient).GetAsync();
  if (resources) _coins = resources->CoinsAmount;
  co_return _coins;
}

Task<int> Match3BackendLogic::GetCurrentActionPoints() {
  auto energy = co_await network::UserActionPointsRequest(_quietClient).GetAsync();
  if (energy) _actionPoints = energy->CurrentAmount;
  co_return _actionPoints;
}

Task<> Match3BackendLogic::RefreshLevelStatus() {
  auto games = co_await network::MiniGamesStatusRequest(_ctx.NetworkClient).GetAsync();
  if (!games) co_return;
  for (auto& status : *games) {
    if (status.MetaBusinessId == BusinessId) UpdateLevelStatus(status);
  }
}

void Match3BackendLogic::UpdateLevelStatus(const data::MiniGameStatus& status) {
  if (IsDisposed() || status.IsEmpty()) return;
  _levelStatus = status;
  _lastMaxLevel = std::max(_lastMaxLevel, status.CurrentLevel);
}

}  // namespace match3
