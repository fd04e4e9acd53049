#pragma once

#include "game/core/graph/State.h"

namespace ui::zorvik {
class ZorvikFullscreen;
class ZorvikPopupScreen;
class ZorvikTransition;
}  // namespace ui::zorvik

// What happens on the page `Menus`, state by state: a screen comes over the town, a sheet over the screen, and another
// one over the sheet. The ways between them are in `assets/widgets/MenuStates.json`.
namespace tools::widgets {

// Nothing but the town, and the button that leads away from it.
class TownState final : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;
  void OnExit() override;

 private:
  Ref<ui::zorvik::ZorvikTransition> _door;
  Ref<ui::zorvik::ZorvikFullscreen> _square;
};

class SquareShowState final : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;

 private:
  Ref<ui::zorvik::ZorvikFullscreen> _square;
};

// Behind a sheet there is only a picture of the screen, which itself is off until the sheet has gone.
class SquareIdleState final : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;

 private:
  Ref<ui::zorvik::ZorvikFullscreen> _square;
};

class ErrandsShowState final : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;

 private:
  Ref<ui::zorvik::ZorvikFullscreen> _square;
  Ref<ui::zorvik::ZorvikPopupScreen> _errands;
};

// The sheet steps back while another one covers it.
class StoryShowState final : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;

 private:
  Ref<ui::zorvik::ZorvikPopupScreen> _errands, _story;
};

class ErrandsBackState final : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;

 private:
  Ref<ui::zorvik::ZorvikPopupScreen> _errands;
};

}  // namespace tools::widgets
