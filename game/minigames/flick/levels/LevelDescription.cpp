/*
 * Loads a level and connects its pieces. Swipes go from the mediator to the effects and to the
 * counter, which in turn tells the mediator when no moves are left and the end of the level when
 * the swipes have ended. Subscriptions belong to the level through `AddTo`. Their order matters,
 * because counting a swipe can end the level.
 */
#include "game/minigames/flick/levels/LevelDescription.h"

#include "engine/assets/Assets.h"
#include "engine/frame/Clock.h"
#include "engine/physics/Contacts.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/input/ClickableMediator.h"
#include "game/minigames/flick/looks/AimView.h"
#include "game/minigames/flick/looks/BackPuckEye.h"
#include "game/minigames/flick/objects/CollectBox.h"
#include "game/minigames/flick/rules/Adviser.h"
#include "game/minigames/flick/rules/EndLevelLisener.h"
#include "game/minigames/flick/rules/SwipeCountLisener.h"
#include "game/minigames/frame/effects/ParticlePool.h"

namespace minigames::flick {

COMPONENT(LevelDescription)

void LevelDescription::Fields(engine::Fields& f) {
  f("SwipeForLevel", SwipeForLevel);
  f("Lesson", Lesson);
  f("Aim", Aim);
  f("Dust", Dust);
}

// Counts up from 1 until a file is lacking, so a gap in the numbers hides all levels behind it.
int LevelDescription::Count() {
  int count = 0;
  while (The<Assets>().FindFile(fmt::format("templates/flick/levels/{}.json", count + 1))) ++count;
  return count;
}

Ref<LevelDescription> LevelDescription::Load(int number, Ctx ctx) {
  auto level = Instantiate(The<Assets>().Load<LevelDescription>(fmt::format("flick/levels/{}", number)));
  try {
    level->Init(std::move(ctx));
  } catch (...) {
    // The level is in the scene already when `Init` throws, and would stay there half set up.
    level->Owner().Destroy();
    throw;
  }
  return level;
}

void LevelDescription::Init(Ctx ctx) {
  auto foods = The<World>().FindAll<FoodItem>();
  if (foods.empty() || !The<World>().Find<CollectBox>())
    throw BadData(fmt::format("The level '{}' needs a bag and groceries", Owner().Name()));

  // Made before the mediator, which asks it for moves left.
  auto swipes = AddTo(this, New<SwipeCountLisener>({SwipeForLevel, ctx.LevelMax, ctx.LevelProgress}));
  _mediator = AddTo(
      this, New<ClickableMediator>({.InPause = ctx.InPause, .HasNoMoves = [swipes] { return swipes->HasNoMoves(); }}));
  // Who counts the swipes tells of the last one, so all else must have happened by then.
  AddEffects(foods);
  AddTo(this, New<Adviser>({foods, ctx.LevelMax, ctx.LevelProgress, Lesson, ctx.Hint}));
  AddTo(this, New<EndLevelLisener>({foods, swipes->SwipesEnded(), ctx.Finished}));
  AddTo(this, _mediator->SwipedItem().Subscribe([swipes] { swipes->OnSwipe(); }));
}

void LevelDescription::AddEffects(const std::vector<Ref<FoodItem>>& foods) {
  constexpr float SoftBump = 4, HardBump = 100;
  constexpr float MostDust = 30;
  constexpr double TimeBetweenSounds = 0.5;
  for (auto& food : foods) {
    auto bumped = food->Owner().GetComponent<Contacts>()->Begun();
    // Each grocery has its own time of the last sound, kept in the lambda, hence `mutable`. As it
    // starts with the present, the bumps of the first half second, when things settle, are silent.
    AddTo(this, bumped.Subscribe([this, heardAt = The<Clock>().Time()](const Contact& bump) mutable {
      double now = The<Clock>().Time();
      if (now - heardAt > TimeBetweenSounds) {
        heardAt = now;
        The<Sounds>().Play("event:/MiniGames/Pantrix/Fall");
      }
      // The dust grows with the speed: 4 gives one particle, 50 gives 15, and from 100 on it is
      // 30. Slower bumps than 4 raise none.
      if (bump.Speed >= SoftBump) Dust->Play(bump.Point, int(MostDust * std::min(bump.Speed / HardBump, 1.0f)));
    }));
  }
  AddTo(this, _mediator->SwipedItem().Subscribe([] { The<Sounds>().Play("event:/MiniGames/Pantrix/Flick"); }));
  AddTo(this, _mediator->Aiming->Subscribe([this](const ClickableMediator::Aim& aim) {
    if (!aim.Food) return Aim->Hide();
    // The same conversion as in `Push`, limit included, so the dots start out as the throw would.
    Aim->Show(aim.Food->GetTransform().Position(), aim.Food->Physics()->VelocityFor(aim.Force));
  }));
  for (auto& eye : The<World>().FindAll<BackPuckEye>()) {
    AddTo(this, _mediator->NewTargetClicked().Subscribe(
                    [eye](const Ref<FoodItem>& food) { eye->SetNewTarget(&food->GetTransform()); }));
  }
  for (auto& bag : The<World>().FindAll<CollectBox>()) {
    AddTo(this, bag->Happened().Subscribe([bag] {
      // The eye is looked for on the bag's parent, so a bag must have one, though it needs no eye.
      if (auto eye = bag->GetTransform().Parent()->Owner().GetComponent<BackPuckEye>()) eye->Rejoice();
    }));
  }
}

}  // namespace minigames::flick
