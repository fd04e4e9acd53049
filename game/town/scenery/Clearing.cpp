/*
 * Keeps one shared list of the enabled clearings, which All() hands out by reference, so it
 * changes as they come and go. Its raw pointers rely on OnDisable running before a clearing is
 * destroyed.
 */
#include "game/town/scenery/Clearing.h"

#include "engine/scene/Register.h"

namespace town::scenery {

COMPONENT(Clearing)

namespace {

struct Clearings final : Module {
  std::vector<const Clearing*> Active;
};

}  // namespace

const std::vector<const Clearing*>& Clearing::All() { return The<Clearings>().Active; }

void Clearing::OnEnable() { The<Clearings>().Active.push_back(this); }

void Clearing::OnDisable() { std::erase(The<Clearings>().Active, this); }

}  // namespace town::scenery
