/*
 * Scene component that holds what the rhythm game is made of, and makes it for a visit.
 */
#pragma once

#include "game/minigames/frame/visit/EntryPoint.h"

namespace minigames::frame {
struct MiniGameLevelsAmount;
}

namespace minigames::rhythm {

class AudioData;
class ClipInfoConteiner;
class NoteLisener;
struct RhythmRules;

class EntryPoint final : public frame::EntryPoint {
 public:
  Ref<ClipInfoConteiner> Container;
  Ref<frame::MiniGameLevelsAmount> LevelsAmount;
  Ref<RhythmRules> Rules;
  // Qualified, because the field itself is called AudioData and hides the class of that name here.
  Ref<rhythm::AudioData> AudioData;
  Ref<rhythm::NoteLisener> NoteLisener;

  void Fields(engine::Fields& f) override;

 private:
  Ref<IDisposable> MakeGame(const frame::VisitChannels& visit) override;
};

}  // namespace minigames::rhythm
