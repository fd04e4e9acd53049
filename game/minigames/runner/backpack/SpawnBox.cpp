/*
 * Makes boxes from random templates, hangs each on the topmost one and sends it flying there. A
 * box joins the tower's list at once, but is reported as landed only when its flight ends.
 */
#include "game/minigames/runner/backpack/SpawnBox.h"

#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "game/minigames/runner/backpack/BoxPicker.h"
#include "game/minigames/runner/backpack/DetachBox.h"
#include "game/minigames/runner/backpack/MovementBox.h"
#include "game/minigames/runner/bonuses/BoxMultiplier.h"
#include "game/minigames/runner/hero/HeroTag.h"

namespace minigames::runner {

COMPONENT(SpawnBox)

void SpawnBox::Fields(engine::Fields& f) {
  f("SequenceBoxes", SequenceBoxes);
  f("Hero", Hero);
  f("LandingSound", LandingSound);
}

void SpawnBox::Spawn(Vec3 from) {
  Hero->Sparks->Play();
  for (int i = 0; i < Hero->BoxMultiplier->Multiplier(); ++i) SpawnOne(from);
}

void SpawnBox::SpawnOne(Vec3 from) {
  auto& picker = *Hero->BoxPicker;
  auto last = picker.GetLastBox();
  auto& below = last ? last->GetTransform() : picker.GetTransform();
  auto box = Instantiate(SequenceBoxes[size_t(_luck.Int(0, int(SequenceBoxes.size())))], &below);
  // Set after the parent is known and before Move, which starts the first box's flight from here.
  box->GetTransform().SetPosition(from);
  box->Owner().GetComponent<DetachBox>()->Init(Hero);
  // The count is fixed now: with 20 boxes in the list this one reports 21, even if others join
  // while it flies.
  int count = int(picker.List().size()) + 1;
  AddTo(this, box->Landed().Subscribe([this, count] { Land(count); }));
  // Move needs the box that was last until now, so it gets the one found before Add.
  box->Move(last);
  picker.Add(box);
}

void SpawnBox::Land(int count) {
  // The one before rings out as high as it was.
  LandingSound->Play();
  LandingSound->SetParameter("Boxes", float(count));
  _landed.OnNext(count);
}

}  // namespace minigames::runner
