/*
 * Tests the region dialogue on its real prefab: first the texts and the sticker that Setup puts
 * in, then the animations and when the page takes input.
 */
#include "game/legacy/dialogues/RegionDialogueContent.h"

#include "engine/assets/Assets.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"

namespace legacy {

TEST(RegionDialogueContent, TellsOfARegionAndItsLevel) {
  TestGame game;
  auto page = Instantiate(The<Assets>().Load<RegionDialogueContent>("legacy/dialogues/Region"));
  page->Init();
  auto sticker = New<SceneObject>("Lagoon", New<RectTransform>());
  auto said = [&](std::string body, std::string level) {
    page->Setup(RegionDialogueContent::RegionTexts{"Not yet", body, level, sticker});
    return page->GetTransform().Find("Card/Body")->Owner().GetComponent<Text>()->GetText();
  };
  // Every "{level}" is replaced, not just the first.
  EXPECT_EQ(said("Opens at level {level}, so reach level {level}!", "12"), "Opens at level 12, so reach level 12!");
  // Without a level the placeholder stays in the text.
  EXPECT_EQ(said("Opens at level {level}", ""), "Opens at level {level}");
  EXPECT_EQ(said("", "3"), "Opens at level {level}") << "nothing new";
  EXPECT_TRUE(page->GetTransform().Find("Card/Top/Mount/Lagoon"));

  bool isShown = false;
  page->ManualAnimation(1);
  // The callback notes whether input is on already, so this also checks that it is switched on
  // before the callback runs.
  page->PlayShowAnimation([&] { isShown = page->IsInteractable(); });
  EXPECT_FALSE(isShown);
  game.Run(0.6f);
  EXPECT_TRUE(isShown);
  page->PlayHideAnimation();
  EXPECT_FALSE(page->IsInteractable());
}

}  // namespace legacy
