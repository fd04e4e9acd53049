#include "game/minigames/merge/root/RootEntity.h"

#include "engine/canvas/Button.h"
#include "engine/frame/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/IgnoreFailure.h"
#include "game/content/CatalogLoader.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/minigames/merge/metas/MetaEntity.h"
#include "game/minigames/merge/network/AskAgain.h"
#include "game/minigames/merge/network/Changesets.h"
#include "game/minigames/merge/network/MergeRequests.h"
#include "game/minigames/merge/network/NetworkClientEntity.h"

namespace minigames::merge {

namespace {

// The server's time, which went on from that moment whatever the device's clock says.
std::function<DateTime()> ServerTimeFrom(int64_t timestamp) {
  DateTime then{std::chrono::milliseconds(timestamp)};
  return [then, start = The<Clock>().RealTime()] {
    std::chrono::duration<double> since(The<Clock>().RealTime() - start);
    return then + std::chrono::duration_cast<TimeSpan>(since);
  };
}

// Whether the backend has heard of all that the last game has left.
Task<bool> AwaitChangesets() {
  // In seconds.
  constexpr float Patience = 90;
  try {
    if (co_await WithTimeout(The<Changesets>().WhenTold(), Patience)) co_return true;
  } catch (const TimeoutFailure&) {
    co_return false;
  }
  throw Failure("The player's token has expired");
}

}  // namespace

RootEntity::RootEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _client = AddTo(this, New<NetworkClientEntity>(_ctx.NetworkClientConfig));
  AddTo(this,
        _client->OnError().Subscribe([this](const network::ClientErrorData& error) { HandleNetworkError(error); }));
  AddTo(this, The<Changesets>().OnError().Subscribe([this](const network::ClientErrorData& error, bool isHopeless) {
    ReportError(error);
    // Those of the last game hold up only the start, but nothing else can be had with an expired token either.
    if (isHopeless && (_game || error.IsTokenExpired())) TryInvoke(_ctx.OnError, error);
  }));
  AddTo(this, _ctx.SceneConfig->CloseButton->Clicked().Subscribe([this] { TryInvoke(_ctx.QuitRequest); }));
}

RootEntity::~RootEntity() = default;

Task<> RootEntity::Start() {
  _start = InitAsync();
  try {
    co_await _start;
  } catch (const std::exception& failure) {
    // Who has left meanwhile needs no report.
    if (!IsDisposed()) _ctx.Analytics->SendLoadError(failure.what());
    throw;
  }
}

// All that doesn't build upon each other is asked for at once, as each answer may be late.
Task<> RootEntity::InitAsync() {
  auto resources = LoadResources();
  auto metaEntity = AddTo(this, New<MetaEntity>({.ConfigPack = _ctx.ConfigPack,
                                                 .NetworkClient = _client,
                                                 .KeyedAssetLoader = AddTo(this, New<content::KeyedAssetLoader>()),
                                                 .Version = _version,
                                                 .ShowValidationError = OnBehalfOf(this, [this] {
                                                   _ctx.SceneConfig->ValidationErrorScreenView->SetActive(true);
                                                 })}));
  auto loadingMetas = metaEntity->CreateMetaPackAsync();
  // With its start, the backend begins to count anew, and what comes after that could count twice.
  auto telling = AwaitChangesets();
  // They are told where the game needs them.
  IgnoreFailure(loadingMetas);
  IgnoreFailure(_ctx.PredictableQuests);
  IgnoreFailure(telling);
  // Nobody has to wait for that when the game can't begin anyway.
  if (!telling.IsDone()) co_await WhenAll(telling, loadingMetas);
  bool areAllTold = co_await telling;
  ThrowIfDisposed();
  // The line is good, and nobody is kept out for good.
  if (!areAllTold) The<Changesets>().Drop();
  bool isStarted = co_await StartAtBackend();
  ThrowIfDisposed();
  if (!isStarted) throw Failure("game start error");

  auto passedSteps = TutorialPassedStepsGetRequest(_client).GetAsync();
  auto closedCells = BoardTilemapGetRequest(_client).GetAsync();
  auto loadingState = LoadState();
  auto metas = co_await loadingMetas;
  ThrowIfDisposed();
  co_await loadingState;
  auto steps = co_await passedSteps;
  auto tiles = co_await closedCells;
  ThrowIfDisposed();
  if (_saved.UserId == 0) throw Failure("get user state error");
  co_await resources;
  ThrowIfDisposed();
  auto quests = co_await _ctx.PredictableQuests;
  ThrowIfDisposed();

  MakeGame(metas, std::move(quests), std::move(steps), std::move(tiles));
  co_await metaEntity->AwaitWantedPictures();
  if (!IsDisposed()) metaEntity->LoadOtherPictures(metas);
}

Task<bool> RootEntity::StartAtBackend() {
  _isStarting = true;
  // A refusal is told and final.
  bool isStarted = co_await AskAgain([this] {
    return _isStarting && !IsDisposed() ? GameStartPostRequest(_client).PostAsync() : Task<bool>::Done(false);
  });
  _isStarting = false;
  co_return isStarted;
}

// The clock goes on from this answer, whatever else is still to come.
Task<> RootEntity::LoadState() {
  auto saved = co_await UserStateGetRequest(_client).GetAsync();
  _saved = saved.value_or(UserNetworkState());
  _getCurrentUtcTime = ServerTimeFrom(_saved.Timestamp);
}

void RootEntity::MakeGame(const Ref<const MetaPack>& metas, std::vector<QuestData> quests,
                          std::set<std::string> passedSteps, ClosedCellsSprites closedCells) {
  _game = AddTo(this, New<GameEntity>({.ConfigPack = _ctx.ConfigPack,
                                       .SceneConfig = _ctx.SceneConfig,
                                       .MetaPack = metas,
                                       .NetworkClient = _client,
                                       .UserNetworkState = _saved,
                                       .Analytics = _ctx.Analytics,
                                       .GetCurrentUtcTime = _getCurrentUtcTime,
                                       .ApplicationFocus = _ctx.ApplicationFocus,
                                       .PassedTutorialSteps = std::move(passedSteps),
                                       .TilemapDictionary = std::move(closedCells),
                                       .PlayHaptic = _ctx.PlayHaptic,
                                       .PredictableQuests = std::move(quests),
                                       .GoToCollectReward = [this](int64_t id) { GoToCollectReward(id); },
                                       .Version = _version,
                                       .OnRestart = _ctx.OnRestart,
                                       .ToggleNetworkSyncTime2 = _ctx.ToggleNetworkSyncTime2,
                                       .ToggleOrdersEmulationEnabled = _ctx.ToggleOrdersEmulationEnabled}));
}

void RootEntity::GoToCollectReward(int64_t questId) {
  TryInvoke(_ctx.RequireCollectReward, questId);
  TryInvoke(_ctx.QuitRequest);
}

Task<> RootEntity::LoadResources() {
  std::vector<Task<>> loads;
  for (auto& url : _ctx.ResourcesCatalogs) {
    loads.push_back(AddTo(this, New<content::CatalogLoader>())->LoadCatalog(url));
  }
  return WhenAll(std::move(loads));
}

Task<> RootEntity::RequestQuit() {
  if (!_quit) _quit = Quit();
  return *_quit;
}

Task<> RootEntity::Quit() {
  try {
    co_await _start;
  } catch (...) {
    // It was told to whoever has started it.
  }
  if (_game && !IsDisposed()) co_await _game->PrepareToQuit();
}

void RootEntity::HandleNetworkError(const network::ClientErrorData& error) {
  if (IsDisposed()) return;
  ReportError(error);
  // The start is tried again, and a lesson can be shown again.
  if (_game ? !error.IsTokenExpired() : _isStarting && error.Error == network::ClientErrorType::InternetError) return;
  _isStarting = false;
  TryInvoke(_ctx.OnError, error);
}

void RootEntity::ReportError(const network::ClientErrorData& error) const {
  _ctx.Analytics->SendNetworkError(error.HttpCode, error.ServerCode, error.ClientReason);
  Log::Warning("network error received {}", NameOf(error.Error));
}

}  // namespace minigames::merge
