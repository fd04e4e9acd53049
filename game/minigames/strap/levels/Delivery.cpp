/*
 * Runs one level from packing through the drive to its end. Load builds it, DriveOff lets the load
 * and the van go, and then either the distance checked in OnFixedUpdate or the first loss told by
 * the boxes calls End. The stage moves only forward, so DriveOff works once and the first outcome
 * stands.
 */
#include "game/minigames/strap/levels/Delivery.h"

#include "engine/assets/Assets.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/strap/levels/Loading.h"
#include "game/minigames/strap/load/BoxesContainer.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/van/Car.h"

namespace minigames::strap {

COMPONENT(Delivery)

void Delivery::Fields(engine::Fields& f) {
  f("Car", Car);
  f("Builder", Builder);
  f("Boxes", Boxes);
  f("Finish", Finish);
}

Ref<Delivery> Delivery::Load(const LevelText& text, float tape) {
  auto level = Instantiate(The<Assets>().Load<Delivery>("minigames/strap/Level"));
  try {
    level->Init(text, tape);
  } catch (...) {
    // A level that failed halfway is already in the scene, so it is taken out before the error
    // goes on.
    level->Owner().Destroy();
    throw;
  }
  return level;
}

void Delivery::Init(const LevelText& text, float tape) {
  Builder->SetMaxLength(tape);
  Loading(*this, text).Run();
  AddTo(this, Boxes->Lost().Subscribe([this] { End(false); }));
}

void Delivery::DriveOff() {
  if (!IsPacking()) return;
  _stage = Stage::CarMotion;
  Builder->Deactivate();
  // The same tape has the same outcome, however long it took to put it there.
  The<Physics>().StartAnew();
  Boxes->Unfreeze();
  Car->Launch();
}

void Delivery::OnFixedUpdate() {
  if (_stage == Stage::CarMotion && Car->Distance() >= Finish) End(true);
}

void Delivery::End(bool isWon) {
  // The stage changes before anyone is told, so a loss during or after the stop finds Over and is
  // dropped.
  if (std::exchange(_stage, Stage::Over) == Stage::Over) return;
  Car->Stop();
  Boxes->ApplyFriction();
  _finished.OnNext(isWon);
}

}  // namespace minigames::strap
