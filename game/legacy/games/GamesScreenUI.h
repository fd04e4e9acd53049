#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/tasks/CompletionSource.h"
#include "game/legacy/games/GamesScreenLogic.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace legacy {

class GameCellView;

// Where the list of games is to open. It outlasts the town, which ends for each game.
struct GamesListPlace final : Module {
  float ScrollPosition = 0;
  // The id of a game that a link asks for.
  std::string GameToShow;
};

// The list of games, each with a card.
class GamesScreenUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/games/Games";

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;

  using UIElement::Init;
  void Init(Ref<GamesScreenLogic> logic) { _logic = std::move(logic); }
  const Ref<GamesScreenLogic>& Logic() const { return _logic; }

  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

 private:
  Ref<GameCellView> TemplateOf(const std::string& cellId) const;
  void Fill(const Ref<GameCellView>& cell);
  void Open(std::vector<GamesListItem> items);
  // Where the player has tapped a card last.
  void ReturnToPlace();
  // Glides to a row, which then stands in the middle.
  void ShowRow(std::string_view cellId, float time);

  Ref<ListScroller> _list;
  std::vector<Ref<GameCellView>> _cells;
  Ref<GamesScreenLogic> _logic;
  std::vector<GamesListItem> _items;
  // Until then the player sees that they wait.
  CompletionSource<> _loaded;
};

}  // namespace legacy
