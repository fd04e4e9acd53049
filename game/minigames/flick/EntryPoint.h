/*
 * Holds the music and the Outlook of the flick game's scene and hands the game out as a bare
 * IDisposable.
 */
#pragma once

#include "game/minigames/frame/visit/EntryPoint.h"

namespace engine {
class SoundEmitter;
}

namespace minigames::flick {

class Outlook;

class EntryPoint final : public frame::EntryPoint {
 public:
  Ref<SoundEmitter> Music;
  Ref<flick::Outlook> Outlook;

  void Fields(engine::Fields& f) override;

 private:
  Ref<IDisposable> MakeGame(const frame::VisitChannels& visit) override;
};

}  // namespace minigames::flick
