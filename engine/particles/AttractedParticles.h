#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/draw/Sprite.h"
#include "engine/random/Random.h"

namespace engine {

// Lets a few things burst out of an object on a canvas and be drawn to another one, wherever that goes meanwhile. All
// of them arrive, and each tells when it does.
class AttractedParticles final : public Graphic {
 public:
  struct Flight {
    // On this canvas or on another overlay. When it is gone, they fly to where it was.
    Ref<Transform> Magnet;
    Ref<engine::Sprite> Sprite;
    int Count = 1;
    std::function<void()> Arrived;
    // After the last one.
    std::function<void()> Stopped;
  };

  AttractedParticles() { IsRaycastTarget = false; }

  // The least and the most that one of them gets: how far it bursts out, how long it flies, how large it is.
  Vec2 Reach{40, 80};
  Vec2 Life{0.7f, 0.8f};
  Vec2 Size{24, 32};
  // Each takes so much longer than the one before.
  float Stagger = 0.05f;

  void Fields(engine::Fields& f) override;
  // Ends the flight in silence.
  void OnDisable() override;
  void OnUpdate() override;
  void OnPopulateMesh(Geometry& mesh) override;
  Ref<Texture> MainTexture() const override { return _flight.Sprite ? _flight.Sprite->GetTexture() : nullptr; }

  // In place of those that fly.
  void Play(Flight flight);

 private:
  struct Thing {
    Vec2 Burst;
    float Life, Size, Spin;
  };

  Flight _flight;
  // The one that arrives next is the last.
  std::vector<Thing> _things;
  float _age = 0;
  Vec2 _goal{0, 0};
  // Not the one that the game draws from.
  Random _random;
};

}  // namespace engine
