/*
 * Clicks a button in the active scene and gathers a letter from each handler, so the text shows
 * which ones ran and in what order.
 */
#include "game/core/ext/ButtonExtensions.h"

#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace core {

TEST(ButtonExtensions, ANewHandlerTakesThePlaceOfAllOthers) {
  TestGame game;
  auto object = New<SceneObject>();
  auto button = object->AddComponent<Button>();
  The<World>().ActiveScene().Add(object);
  std::string heard;

  ButtonExtensions::AddHandler(button, [&] { heard += 'a'; });
  ButtonExtensions::AddHandler(button, [&] { heard += 'b'; });
  button->Click();
  EXPECT_EQ(heard, "ab");

  ButtonExtensions::SetHandler(button, [&] { heard += 'c'; });
  button->Click();
  EXPECT_EQ(heard, "abc");

  // The text stays "abc": c has been removed and the null action adds nothing.
  ButtonExtensions::SetHandler(button, nullptr);
  button->Click();
  EXPECT_EQ(heard, "abc");

  object->DestroyNow();
  // The Ref still exists after its object was destroyed; the call has to return quietly.
  ButtonExtensions::SetHandler(button, [] {});
}

}  // namespace core
