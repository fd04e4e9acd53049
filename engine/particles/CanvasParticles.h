#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/draw/Sprite.h"
#include "engine/particles/Particles.h"
#include "engine/streams/Subject.h"

namespace engine {

// Lets small things fly out of an object on a canvas, also beyond its rectangle.
class CanvasParticles final : public Graphic {
 public:
  CanvasParticles() { IsRaycastTarget = false; }

  // What each of them looks like; a plain square without it.
  Ref<engine::Sprite> Sprite;
  ParticleStyle Style;
  bool PlaysAtOnce = false;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;
  void OnPopulateMesh(Geometry& mesh) override;
  Ref<Texture> MainTexture() const override { return Sprite ? Sprite->GetTexture() : nullptr; }

  // Starts anew; those that fly already fly on.
  void Play() { _particles.Start(Style); }
  void Stop() { _particles.Stop(); }
  bool IsPlaying() const { return !_particles.IsEmpty(); }
  // When the last one has gone by itself.
  Observable<> Stopped() const { return _stopped; }

 private:
  Particles _particles;
  Subject<> _stopped{this};
};

}  // namespace engine
