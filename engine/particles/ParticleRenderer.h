#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/Sprite.h"
#include "engine/particles/Particles.h"
#include "engine/streams/Subject.h"

namespace engine {

// Lets small things fly out of an object in the world: smoke, spray, sparks. They fly in an upright plane that faces
// the viewer, and their sizes and speeds are in units. One that goes on for ever rests while nobody sees it.
class ParticleRenderer final : public Renderer {
 public:
  ParticleRenderer();

  // What each of them looks like; a round dot without it.
  Ref<engine::Sprite> Sprite;
  ParticleStyle Style{.Speed = {0.5f, 1}, .Size = {0.2f, 0.4f}};
  bool PlaysAtOnce = false;
  // They start anywhere in a box of this size, which turns with the object.
  Vec3 Box{0, 0, 0};
  // In the plane of its object instead, so that their up and down turn with that.
  bool TurnsWithObject = false;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;
  // Empty: what flies away says nothing of how large a thing is.
  Bounds LocalBounds() const override { return {}; }

  // Starts anew; those that fly already fly on.
  void Play() { _particles.Start(Style); }
  void Stop() { _particles.Stop(); }
  void Clear() { _particles.Clear(); }
  bool IsPlaying() const { return !_particles.IsEmpty(); }
  // When the last one has gone by itself.
  Observable<> Stopped() const { return _stopped; }

 private:
  void AddTo(RenderQueue& queue) override;

  Particles _particles;
  Geometry _shape;
  Mat4 _place{1};
  bool _wasLeftOut = false;
  Subject<> _stopped{this};
};

}  // namespace engine
