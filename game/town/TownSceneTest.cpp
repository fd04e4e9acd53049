/*
 * Loads the Town scene into a test game and judges touches by what comes of them: a drag by where
 * a world point lands on the screen and by the picture, a tap by the bank's lift and scale. Both
 * tests also require that nothing was logged, which includes the loading of the scene.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/CardRenderer.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace town {

namespace {

// The whole game as `./play` opens it, drawn without a display.
struct TownScene : testing::Test {
  TownScene() {
    The<SceneLoader>().Load("Town");
    Game.Run(0.1f);
  }

  // The listener writes into this fixture, so it is disposed before the members are destroyed.
  ~TownScene() override { Listening->Dispose(); }

  static Ref<CardRenderer> FindCard(std::string_view picture) {
    auto cards = The<World>().FindAll<CardRenderer>();
    return *std::ranges::find(cards, picture, [](auto& card) { return card->Sprite->Name(); });
  }

  // Where the finger has to be to touch a place in the town.
  static Vec2 ScreenPoint(Vec3 place) { return Vec2(Camera::Main()->WorldToScreen(place)); }

  std::vector<std::string> Messages;
  // Declared after Messages, which it fills, and before Game and Graphics, so it also hears what
  // they log while being built.
  Ref<IDisposable> Listening = Log::Listen([this](const LogEntry& entry) { Messages.push_back(entry.Message); });
  TestGame Game;
  std::unique_ptr<GraphicsContext> Graphics = GraphicsContext::Headless({188, 406});
};

}  // namespace

TEST_F(TownScene, ADragPullsTheTownAlong) {
  Vec3 fountain = FindCard("fountain")->GetTransform().Position();
  Vec2 finger = ScreenPoint(fountain);
  Picture before = Graphics->ReadPicture();

  Game.Press(finger);
  // The finger itself moves on, by (-36, -54) in all, so the check below compares with its last
  // position.
  for (int i = 0; i < 6; ++i) Game.Move(finger += Vec2(-6, -9));

  EXPECT_LT(glm::distance(ScreenPoint(fountain), finger), 0.1f) << "What was touched stays under the finger";
  EXPECT_NE(Graphics->ReadPicture(), before);
  EXPECT_THAT(Messages, testing::IsEmpty());
}

TEST_F(TownScene, ATappedHouseHops) {
  auto bank = FindCard("bank");
  Vec3 foot = bank->GetTransform().Position(), scale = bank->GetTransform().LocalScale();

  Game.Tap(ScreenPoint(foot + Vec3(0, 1, 0)));
  Game.Run(0.15f);
  EXPECT_GT(bank->Lift, 0.2f);

  // Long enough for the hop to end, after which lift and scale must be back exactly.
  Game.Run(2);
  EXPECT_EQ(bank->Lift, 0);
  EXPECT_EQ(bank->GetTransform().LocalScale(), scale);
  EXPECT_THAT(Messages, testing::IsEmpty());
}

}  // namespace town
