/*
 * Runs the real star asset through simulated time and checks when it can be touched, what it
 * reports, and how it recovers when its parent object, the ground, is switched off and on. The
 * waiting times are chosen around the lengths of the asset's animations, so changing those can
 * break the tests.
 */
#include "game/ui/star/MiningStar.h"

#include "engine/assets/Assets.h"
#include "engine/collide/Collider.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace ui {
namespace {

class MiningStarTest : public testing::Test {
 protected:
  MiningStarTest() {
    auto object = Instantiate(The<Assets>().Load<SceneObject>("town/attractions/Star"));
    Star = object->GetTransform().Find("Star")->Owner().GetComponent<MiningStar>();
    Hitbox = object->GetTransform().Find("Star/point_star")->Owner().GetComponent<Collider>();
  }

  TestGame Game;
  Ref<MiningStar> Star;
  Ref<Collider> Hitbox;
};

TEST_F(MiningStarTest, CanBeTouchedOnlyBetweenItsWaysInAndOut) {
  int hidden = 0;
  AddTo(Game, Star->HideComplete().Subscribe([&] { ++hidden; }));
  EXPECT_FALSE(Star->IsActive());
  Star->Show(0.1f);
  Game.Run(0.5f);
  // The delay took 0.1 of the 0.5 seconds, so the way in has run for 0.4 and isn't over.
  EXPECT_FALSE(Hitbox->IsRunning());
  Star->Show();
  Game.Run(0.3f);
  // The way in has now run for 0.7 seconds. Had the second Show restarted it, it would be at 0.3
  // and the hitbox still off.
  EXPECT_TRUE(Hitbox->IsRunning()) << "the second call has not begun anew";

  Star->Hide();
  EXPECT_FALSE(Hitbox->IsRunning());
  Game.Run(0.3f);
  // Turns the star back in the middle of its way out, which therefore never completes and reports
  // nothing.
  Star->Show();
  Game.Run(2);
  EXPECT_TRUE(Hitbox->IsRunning());
  EXPECT_EQ(hidden, 0);

  Star->Hide(0.5f);
  Game.Run(2);
  EXPECT_FALSE(Star->IsActive());
  EXPECT_EQ(hidden, 1);
}

TEST_F(MiningStarTest, IsThereAgainAfterItsGroundWasHiddenAlsoInTheMidstOfItsWayIn) {
  auto& ground = Star->GetTransform().Parent()->Owner();
  // Hidden after it has arrived, on its way in, and before it has moved at all. The last case also
  // calls Show while the ground is off.
  for (float shownFor : {2.0f, 0.1f, 0.0f}) {
    Star->Show();
    if (shownFor > 0) Game.Run(shownFor);
    ground.SetActive(false);
    Game.Run(1);
    if (shownFor == 0) Star->Show();
    ground.SetActive(true);
    Game.Run(2);
    EXPECT_TRUE(Hitbox->IsRunning()) << shownFor;
    Star->HideInstant();
  }
  // After HideInstant the star is no longer up, so switching its ground must not bring it back.
  ground.SetActive(false);
  ground.SetActive(true);
  Game.Run(2);
  EXPECT_FALSE(Hitbox->IsRunning());
}

TEST_F(MiningStarTest, IsGoneWhenItsGroundWasHiddenInTheMidstOfItsWayOut) {
  int hidden = 0;
  AddTo(Game, Star->HideComplete().Subscribe([&] { ++hidden; }));
  Star->Show();
  Game.Run(2);
  Star->Hide();
  Game.Run(0.1f);
  auto& ground = Star->GetTransform().Parent()->Owner();
  ground.SetActive(false);
  Game.Run(1);
  // The way out can't go on while the ground is off; switching it on finishes it and reports it
  // once.
  ground.SetActive(true);
  Game.Run(1);
  EXPECT_FALSE(Star->IsActive());
  EXPECT_EQ(hidden, 1);
}

TEST_F(MiningStarTest, TellsOfClicksOnlyOnAMapThatIsNotBeingEdited) {
  int clicks = 0;
  AddTo(Game, Star->Clicked().Subscribe([&] { ++clicks; }));
  // No build mode has been given yet, so this click is dropped, as is the next one, made in
  // another mode than None.
  Star->Click();
  auto mode = New<Property<BuildModeType>>(BuildModeType::ShuffleMode);
  Star->Init(mode);
  Star->Click();
  EXPECT_EQ(clicks, 0);
  mode->Set(BuildModeType::None);
  Star->Click();
  EXPECT_EQ(clicks, 1);
}

}  // namespace
}  // namespace ui
