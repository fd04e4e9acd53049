#pragma once

#include "engine/camera/CameraOperator.h"
#include "engine/draw/Camera.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/physics/Contacts.h"
#include "engine/sound/SoundEmitter.h"
#include "game/minigames/strap/load/Face.h"

namespace minigames::strap {

class Delivery;

// Films the van, and has all that happens to it seen and heard: tape that is drawn, holds or comes off, toys that are
// afraid or glad, and the one that falls.
class Stage final : public Component {
 public:
  Ref<CameraOperator> Operator;
  // While the van is taped up, while it drives, and when something has fallen out.
  Ref<CameraShot> Packing, Driving, Loss;
  Ref<SoundEmitter> Theme, Motor;
  // Behind the van as it starts, and over it at the finish.
  Ref<ParticleRenderer> Exhaust, Confetti;
  // Only their colours count. Each ten levels have one, by turns.
  std::vector<Haze> Skies;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;
  void OnLateUpdate() override;

  void Follow(const Ref<Delivery>& level);
  // The level's number, from 1.
  void ChooseSky(int level);

 private:
  void FollowTape();
  void FollowDrive();
  void FeelTape(const Contact& contact);
  void ListenToTape();
  // Whoever is held smiles, so that the player sees who isn't.
  void CheerHeld();
  // For so long; then they are calm again.
  void Feel(Mood mood, float seconds);

  Ref<Delivery> _level;
  bool _hasArrived = false;
  float _moodLeft = 0;
  float _drawn = 0;
};

}  // namespace minigames::strap
