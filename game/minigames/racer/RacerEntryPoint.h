/*
 * Declares the component that holds the racer's data, stage and show, and makes the game from them
 * when a visit asks for it.
 */
#pragma once

#include "game/minigames/frame/visit/EntryPoint.h"

namespace minigames::racer {

class RacerShow;
class RacerStage;
struct RacerGameProvider;

class RacerEntryPoint final : public frame::EntryPoint {
 public:
  void Fields(engine::Fields& f) override;

  Ref<RacerGameProvider> GameProvider;
  Ref<RacerStage> Stage;
  Ref<RacerShow> Show;

 private:
  Ref<IDisposable> MakeGame(const frame::VisitChannels& visit) override;
};

}  // namespace minigames::racer
