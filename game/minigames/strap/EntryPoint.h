/*
 * Declares the component that holds the stage and the demonstration of the scene and makes the
 * game from them.
 */
#pragma once

#include "game/minigames/frame/visit/EntryPoint.h"

namespace minigames::strap {

class Demonstration;
class Stage;

class EntryPoint final : public frame::EntryPoint {
 public:
  void Fields(engine::Fields& f) override;

  // Qualified, because the member has the same name as its type.
  Ref<strap::Stage> Stage;
  Ref<strap::Demonstration> Demonstration;

 private:
  Ref<IDisposable> MakeGame(const frame::VisitChannels& visit) override;
};

}  // namespace minigames::strap
