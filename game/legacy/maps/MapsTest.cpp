/*
 * Checks how long screens live and how they are told apart, and what a lookup of text keys does
 * when the id is unknown.
 */
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/legacy/maps/LocaleKeysMap.h"
#include "game/legacy/maps/UserInterfaceContent.h"

namespace legacy {

// A stand-alone screen for the test; `Template` is what `TheScreen` uses when no other path is
// given.
struct SignUI final : Component {
  static constexpr std::string_view Template = "legacy/Sign";
};
COMPONENT(SignUI)

TEST(UserInterfaceContent, AScreenIsMadeOnceAndEndsWithTheTown) {
  TestGame game;
  auto canvas = New<SceneObject>("Canvas");
  The<World>().ActiveScene().Add(canvas);
  auto content = New<UserInterfaceContent>(&canvas->GetTransform());
  The<UiStaticTemp>().Content = content;

  auto sign = TheScreen<SignUI>();
  // The same type and template give the same screen, while another template or a name of its own
  // gives a separate one.
  EXPECT_EQ(TheScreen<SignUI>(), sign);
  EXPECT_NE(TheScreen<SignUI>("legacy/OtherSign"), sign);
  EXPECT_NE(content->Get<SignUI>(SignUI::Template, "named"), sign);
  EXPECT_EQ(sign->GetTransform().Parent(), &canvas->GetTransform());

  content->Release(SignUI::Template);
  // The released screen is gone after a frame, and the next request makes a new one.
  game.Frame();
  EXPECT_FALSE(sign);
  sign = TheScreen<SignUI>();
  EXPECT_TRUE(sign);

  content->Dispose();
  // The test's own reference has to go as well. From then on, asking for a screen throws instead
  // of making one.
  content = nullptr;
  game.Frame();
  EXPECT_FALSE(sign);
  EXPECT_THROW(TheScreen<SignUI>(), NullReference);
}

TEST(LocaleKeysMap, AnUnknownListIsToldEachTimeAndEmpty) {
  TestGame game;
  LocaleKeysMap map;
  map.LocaleKeys = {{"snowman_speech", {"ui_a", "ui_b"}}};
  EXPECT_THAT(map.GetLocaleKeysCollection("other"), testing::IsEmpty());
  EXPECT_THAT(map.GetLocaleKeysCollection("other"), testing::IsEmpty());
  // One error for each of the two failed lookups; the known list adds none.
  EXPECT_EQ(game.TakeErrors().size(), 2);
  EXPECT_EQ(map.GetLocaleKeysCollection("snowman_speech").size(), 2);
}

}  // namespace legacy
