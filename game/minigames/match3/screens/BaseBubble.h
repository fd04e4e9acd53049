#pragma once

#include "game/minigames/match3/screens/BaseScreen.h"

namespace match3 {

// A screen that moves in and out. While it does either, it doesn't heed a `Hide`.
class BaseBubble : public BaseScreen {
 public:
  void Fields(engine::Fields& f) override;

  Task<> Show() override;
  Task<> Hide() override;

  Movers ShowMovers, HideMovers;

 protected:
  // It is active, and about to move in.
  virtual void OnShowing() {}
  virtual void OnHidden() {}

 private:
  bool _shown = false;
};

}  // namespace match3
