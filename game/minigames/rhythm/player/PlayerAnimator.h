#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Animator;
class ParticleRenderer;
}  // namespace engine

namespace minigames::rhythm {

class AudioData;
class NoteLisener;

// Has the dancer dance in time with the song, and leap in confetti when it is won.
class PlayerAnimator final : public Component {
 public:
  Ref<engine::Animator> Animator;
  Ref<rhythm::AudioData> AudioData;
  Ref<rhythm::NoteLisener> NoteLisener;
  Ref<ParticleRenderer> Confetti;
  // Names of states, of which one is picked for each song, each as long as four beats; of the state after a win, and of
  // the trigger that ends a dance.
  std::vector<std::string> Dances{"HipHop", "StyllyDancing", "Chiken"};
  std::string CompliteLevel = "HipHopSecondMove", Stop = "StopDancing";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnUpdate() override;

  void StartDancing();
  void StopDancing();
  void PlayWinSong();

 private:
  // Her steps begin with every fourth beat.
  static constexpr float BeatsOfDance = 4;

  bool _isDancing = false;
};

}  // namespace minigames::rhythm
