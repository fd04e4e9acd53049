/*
 * Plays the three kinds of tween on one object, jumps to their ends, and follows a `SwingLoop`,
 * which takes its poses from the same sort of keys. Time passes only through `Game.Run`, so the
 * values at a given moment are exact enough to compare.
 */
#include "game/unused/core/KeyTweens.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/animation/SwingLoop.h"

namespace core {

namespace {

struct KeyTweensTest : testing::Test {
  KeyTweensTest() { The<World>().ActiveScene().Add(Object); }

  template <class Tween, class Keys, class Value>
  Ref<Tween> Make(Value from, Value to) {
    // The keys are a component of their own and are filled before the tween gets them.
    auto keys = Object->AddComponent<Keys>();
    keys->Set(0, from);
    keys->Set(1, to);
    auto tween = Object->AddComponent<Tween>();
    tween->Keys = keys;
    return tween;
  }

  // Declared before the object, so the game exists when the object is made and outlives it.
  TestGame Game;
  Ref<SceneObject> Object = New<SceneObject>("view", New<RectTransform>());
};

}  // namespace

TEST_F(KeyTweensTest, EachMovesItsPropertyBetweenTheKeys) {
  auto fade = Make<FadeTween, FloatKeys>(0.2f, 0.8f);
  fade->Faded = Object->AddComponent<CanvasGroup>();
  auto scale = Make<ScaleTween, Vector3Keys>(Vec3(1), Vec3(2));
  auto move = Make<XYTween, Vector2Keys>(Vec2(0, 0), Vec2(10, 20));

  // All three run at once on the same object, which shows that they don't disturb each other.
  for (BaseTween* tween : std::initializer_list<BaseTween*>{fade.Get(), scale.Get(), move.Get()}) {
    tween->Init(0.5f);
    tween->Play();
  }
  Game.Run(0.5f);
  EXPECT_EQ(fade->Faded->Alpha, 0.8f);
  EXPECT_EQ(Object->GetTransform().LocalScale(), Vec3(2));
  EXPECT_EQ(move->GetRect().AnchoredPosition(), Vec2(10, 20));

  move->PlayReverse();
  Game.Run(0.25f);
  // Half of the 0.5 seconds has passed, so the view is midway between (10, 20) and (0, 0).
  EXPECT_EQ(move->GetRect().AnchoredPosition(), Vec2(5, 10));
}

TEST_F(KeyTweensTest, JumpingToAnEndTellsNobody) {
  auto move = Make<XYTween, Vector2Keys>(Vec2(0, 0), Vec2(10, 20));
  bool isTold = false;
  move->Play([&] { isTold = true; });
  // `Time` is still 1 second here, so the tween is only half done when it is rewound.
  Game.Run(0.5f);

  move->Rewind();
  // Longer than the tween had left. Were it still running, it would move the view away from key 0
  // and call back.
  Game.Run(1);
  EXPECT_EQ(move->GetRect().AnchoredPosition(), Vec2(0, 0));
  move->Complete();
  // No frame is needed, because a jump is finished within the call.
  EXPECT_EQ(move->GetRect().AnchoredPosition(), Vec2(10, 20));
  EXPECT_FALSE(isTold);
}

TEST_F(KeyTweensTest, ASwingStartsAnewWheneverItIsEnabled) {
  auto angle = [&] { return Object->GetTransform().LocalAngles().z; };
  auto keys = Object->AddComponent<Vector3Keys>();
  keys->Set(0, {0, 0, 10});
  keys->Set(1, {0, 0, 50});
  // Inactive while the swing is put together, so that it is first enabled with its target and its
  // keys in place.
  Object->SetActive(false);
  auto swing = Object->AddComponent<SwingLoop>();
  swing->Swinging = &Object->GetTransform();
  swing->Rotations = keys;

  Object->SetActive(true);
  Game.Run(1.5f);
  // A swing from 10 to 50 and back takes two seconds, so after 1.5 it is halfway back.
  EXPECT_NEAR(angle(), 30, 0.01);
  Game.Run(0.5f);
  EXPECT_NEAR(angle(), 10, 0.01);
  Game.Run(0.5f);

  Object->SetActive(false);
  Game.Run(1);
  // The angle stays where deactivation left it.
  EXPECT_NEAR(angle(), 30, 0.01);
  Object->SetActive(true);
  // Read without a frame in between: enabling alone puts the object back at key 0.
  EXPECT_NEAR(angle(), 10, 0.01);
}

}  // namespace core
