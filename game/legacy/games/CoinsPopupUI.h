#pragma once

#include "game/core/graph/State.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace engine {
class Text;
}
namespace ui::zorvik {
class ZorvikPopupScreen;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Explains the player's coins, and leads to the games that pay them.
class CoinsPopupUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/games/Coins";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

 private:
  Ref<Text> _coinsTextArea;
  // One is for subscribers, one for the others.
  Ref<SceneObject> _glintraBlock, _noGlintraBlock;
  Ref<ui::zorvik::UIButton> _miniGamesButton;
};

// Opens it over the town, and goes on to "resources_screen_idle".
class MainToCoinsState final : public core::graph::State {
 public:
  void OnEnter() override;

 private:
  void Init() override;

  Ref<ui::zorvik::ZorvikPopupScreen> _coinsScreen;
};

// Leaves it for the list of games, before the same still picture.
class CoinsToGamesState final : public core::graph::State {
 public:
  void OnEnter() override;

 private:
  void Init() override;

  Ref<ui::zorvik::ZorvikPopupScreen> _coinsScreen;
};

}  // namespace legacy
