/*
 * Plays one try at a level, from the falling heap to the decision. The constructor spawns the
 * things and joins the parts: the selector moves things, the hatch reports pairs, the slots record
 * them, and EndGame watches slots and time. Sounds and particles only listen to these. Everything
 * is tied to the round and ends with it.
 */
#include "game/minigames/hatch/Round.h"

#include "engine/particles/ParticleRenderer.h"
#include "engine/physics/Contacts.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/Sounds.h"
#include "engine/streams/Timers.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/hatch/items/ItemSpawner.h"
#include "game/minigames/hatch/pairing/Luke.h"

namespace minigames::hatch {

Round::Round(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& level = *_ctx.Level;
  level.Round = this;
  Random luck;
  // A given seed makes the heap repeatable; without one, each round has its own luck.
  if (_ctx.Seed) luck.SetSeed(*_ctx.Seed);
  _items = level.Spawner->Spawn(_ctx.Data.Things(), luck);
  _slots = AddTo(this, New<hatch::Slots>(_ctx.Data.Goals()));
  _selector = AddTo(this, New<ItemSelector>({_items, _ctx.InPause}));
  level.Luke->Begin(_items, _selector);
  MakeRoom();
  AddEffects();

  // AddEffects has already subscribed to this stream. Its handler asks whether the thing is still
  // wanted, and has to do so before Distribute fills the slot, which may change the answer.
  AddTo(this, level.Luke->StartCollecting().Subscribe(
                  [this](const Ref<Interactive>& item) { _slots->Distribute(item->Name()); }));
  _endGame = AddTo(this, New<EndGame>({_slots, _ctx.Data.TimeInSeconds, _ctx.TimeLeft}));
  AddTo(this, _endGame->IsWinnedGame().Subscribe([this] { _selector->Disable(); }));
  AddTo(this, EveryFrame().Subscribe([this] { KeepInRoom(); }));
}

void Round::MakeRoom() {
  constexpr float TimeToFall = 1;
  // The blocker is up for the first second only, while the things fall.
  _ctx.Level->Blocker->SetActive(true);
  AddTo(this, Timer(TimeToFall).Subscribe([this] { _ctx.Level->Blocker->SetActive(false); }));
}

void Round::AddEffects() {
  auto play = [](const char* sound) { The<Sounds>().Play(fmt::format("event:/MiniGames/Hatch/{}", sound)); };
  auto& level = *_ctx.Level;
  for (auto& item : _items) {
    constexpr float SoftBump = 3;
    AddTo(this, item->Owner().GetComponent<Contacts>()->Begun().Subscribe([play](const Contact& bump) {
      // Gentle contacts stay silent, or a settling heap would rattle on.
      if (bump.Speed > SoftBump) play("Tap");
    }));
  }
  AddTo(this, _selector->Selected().Subscribe([play] { play("Grab"); }));
  AddTo(this, _selector->Deselected().Subscribe([play](const Ref<Interactive>& item) {
    // What is let go into the hatch makes no drop sound, as the hatch has one of its own for it.
    if (!item->IsInBasket) play("Drop");
  }));
  AddTo(this, level.Luke->Taken().Subscribe([play] { play("Seat"); }));
  AddTo(this, level.Luke->StartCollecting().Subscribe([this, play](const Ref<Interactive>& item) {
    bool isWanted = _slots->IsWanted(item->Name());
    play(isWanted ? "Goal" : "Pair");
    isWanted ? _ctx.Level->Stars->Play() : _ctx.Level->Puff->Play();
  }));
  AddTo(this, level.Luke->Refused().Subscribe([this, play] {
    constexpr float Duration = 0.35f;
    play("Refuse");
    auto& hatch = _ctx.Level->Luke;
    // A refusal during the last shake first brings the hatch to its resting place. Otherwise the
    // new shake would start off centre and could leave it there.
    CompleteTweens(&hatch->GetTransform());
    PunchPosition(hatch, {0.14f, 0, 0}, Duration);
  }));
}

// The walls hold whatever a finger throws. Should something be pressed through them all the same, it comes back, or the
// level couldn't be won any more.
void Round::KeepInRoom() {
  constexpr Vec3 Least{-2.7f, -0.5f, -6.2f}, Most{2.7f, 10, 4.3f}, Middle{0, 3, 1};
  for (auto& item : _items) {
    // Collected things are gone from the scene but still have their place in the list. A held one
    // is left to the finger.
    if (!item || item->IsHeld()) continue;
    Vec3 place = item->GetTransform().Position();
    // A thing at x = 3 is clamped to 2.7, so the places differ and it goes back to the middle.
    if (place == glm::clamp(place, Least, Most)) continue;
    item->GetTransform().SetPosition(Middle);
    // Without its old speed, it can't fly straight out again.
    item->Throw({0, 0, 0});
  }
}

}  // namespace minigames::hatch
