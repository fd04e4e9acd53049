/*
 * Plays bursts of particles from sources that it reuses. A source that has finished is taken
 * again, and a new one is made from the template when all are busy, so there are as many as ever
 * had to play at once.
 */
#include "game/minigames/frame/effects/ParticlePool.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"

namespace minigames::frame {

COMPONENT(ParticlePool)

void ParticlePool::Fields(engine::Fields& f) {
  f("Source", Source);
  f("Cooldown", Cooldown);
}

void ParticlePool::Play(Vec3 place, std::optional<int> count) {
  double now = The<Clock>().Time();
  // Left before a source is fetched, so a burst that is dropped neither makes one nor prolongs the
  // cooldown.
  if (now < _readyAt) return;
  _readyAt = now + Cooldown;
  auto& source = GetParticle();
  source.GetTransform().SetPosition(place);
  if (count) source.Style.Burst = *count;
  source.Play();
}

ParticleRenderer& ParticlePool::GetParticle() {
  auto isFree = [](auto& source) { return !source->IsPlaying(); };
  auto free = std::ranges::find_if(_sources, isFree);
  if (free != _sources.end()) return **free;
  return *_sources.emplace_back(Instantiate(Source, &GetTransform()));
}

}  // namespace minigames::frame
