/*
 * Checks how content that wraps a scene object makes it, shares it and destroys it. After
 * `Dispose` and a frame, references to the object test as false. Content made from a template then
 * makes a new copy when asked, while a `TransformContent` stays empty.
 */
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/content/TemplateContent.h"
#include "game/content/TransformContent.h"

namespace content {

TEST(Content, ATemplateIsCopiedWhenItIsAskedFor) {
  TestGame game;
  auto lamp = New<SceneObject>("Lamp");
  auto content = AsTemplateContent(lamp);
  // The template itself is not to be found in the world, so what is found by this name later is
  // the copy.
  EXPECT_FALSE(The<World>().FindNamed("Lamp"));
  auto copy = content->Get();
  EXPECT_EQ(content->Get(), copy);
  EXPECT_EQ(The<World>().FindNamed("Lamp"), copy);

  content->Dispose();
  game.Frame();
  EXPECT_FALSE(copy);
  EXPECT_TRUE(content->Get());
  // The copy is destroyed by now, and the two functions refuse it with different exceptions.
  EXPECT_THROW(AsTemplateContent(copy), ArgumentNull);
  EXPECT_THROW(AsInstanceContent(copy), NullReference);
}

TEST(Content, AnEmptyObjectComesAndGoes) {
  TestGame game;
  std::vector<std::string> messages;
  auto listening = Log::Listen([&](const LogEntry& entry) { messages.push_back(entry.Message); });
  auto districts = New<TransformContent>("Districts");
  EXPECT_EQ(&districts->Get()->Owner(), The<World>().FindNamed("Districts").Get());
  districts->Dispose();
  game.Frame();
  EXPECT_FALSE(districts->Get());
  districts->Dispose();
  listening->Dispose();
  // `Dispose` ran twice, but one message is expected.
  EXPECT_THAT(messages, testing::ElementsAre("Transform Districts was destroyed before dispose"));
}

}  // namespace content
