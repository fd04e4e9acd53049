/*
 * Declares the component that starts the stack game, adding the game's own provider to the shared
 * entry point.
 */
#pragma once

#include "game/minigames/frame/visit/EntryPoint.h"

namespace minigames::stack {

struct StackGameProvider;

class EntryPoint final : public frame::EntryPoint {
 public:
  void Fields(engine::Fields& f) override;

  Ref<StackGameProvider> GameProvider;

 private:
  Ref<IDisposable> MakeGame(const frame::VisitChannels& visit) override;
};

}  // namespace minigames::stack
