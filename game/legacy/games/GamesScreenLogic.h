#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/api/minigames/GameCardData.h"
#include "game/core/entity/BaseDisposable.h"

namespace api {
struct AllGameCardsData;
struct Match3AvailableItemsData;
}  // namespace api

namespace legacy {

// A row of the list of games: a game's card, or something fixed.
struct GamesListItem {
  // Of its template.
  std::string CellId;
  std::optional<api::GameCardData> Card;
};

// What the list of games shows, and what a tap on a card does.
class GamesScreenLogic final : public BaseDisposable {
 public:
  struct Ctx {
    // The merge-two game, which has no levels and costs nothing.
    Ref<ReadOnlyProperty<bool>> IsMergeGameEnabled;
    Ref<Command<>> StartMergeGame;
    std::function<void(const api::GameCardData&)> StartMiniGame;
    // Of the match-three game.
    int LevelsCount = 0;
    // The town is shown again after a game, so that the list opens where the player has left it.
    Ref<Property<bool>> IsLoadingFromMiniGame;
    // It is to open at the games below match-three, once.
    Ref<Property<bool>> IsLoadedFromOtherMiniGame;
  };

  explicit GamesScreenLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Calls back when all is known that the cards show, or can't be had.
  void Load(std::function<void(std::vector<GamesListItem>)> ready, std::function<void()> failed = {});

  void HandleGameCardClicked(const api::GameCardData& card);
  // Leaves the town for the game.
  void OpenMiniGame(const api::GameCardData& card);
  void HandleScreenClose();

  // While a player is being taught, there is one game, and it starts at once.
  void SetOnboardState(bool isOnboarding) { _isOnboarding = isOnboarding; }

  // The card that the player has tapped last, for the question whether to spend energy on it.
  const std::optional<api::GameCardData>& Data() const { return _data; }

  const Ctx& Context() const { return _ctx; }

 private:
  std::vector<GamesListItem> ComposeList(const std::optional<api::AllGameCardsData>& games,
                                         const std::optional<api::Match3AvailableItemsData>& boosters) const;
  bool IsMergeEnabled() const { return _ctx.IsMergeGameEnabled->Value(); }

  Ctx _ctx;
  std::optional<api::GameCardData> _data;
  bool _isOnboarding = false;
};

}  // namespace legacy
