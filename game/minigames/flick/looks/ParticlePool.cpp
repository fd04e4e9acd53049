/*
 * Plays bursts of particles at given places, each from a source that has nothing else to play.
 */
#include "game/minigames/flick/looks/ParticlePool.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"

namespace minigames::flick {

COMPONENT(ParticlePool)

void ParticlePool::Fields(engine::Fields& f) { f("Source", Source); }

void ParticlePool::Play(Vec3 place, int count) {
  auto& source = GetParticle();
  source.GetTransform().SetPosition(place);
  source.Style.Burst = count;
  source.Play();
}

ParticleRenderer& ParticlePool::GetParticle() {
  auto isFree = [](auto& source) { return !source->IsPlaying(); };
  auto free = std::ranges::find_if(_sources, isFree);
  if (free != _sources.end()) return **free;
  // Made only when all the others are busy, so there are never more sources than bursts that once
  // played together. They are kept for later ones.
  return *_sources.emplace_back(Instantiate(Source, &GetTransform()));
}

}  // namespace minigames::flick
