/*
 * Plays one failed load and then a good one, where the test itself completes the tasks that the
 * picture waits for.
 */
#include "game/minigames/merge/metas/ItemPicture.h"

#include "engine/tasks/CompletionSource.h"
#include "engine/test/TestGame.h"

namespace minigames::merge {

TEST(ItemPicture, OneThatHasFailedIsLoadedAgainWhenItIsNextToBeSeen) {
  TestGame game;
  auto sprite = [] { return New<Sprite>(New<Texture>(Picture({4, 4}, ByteColor(255)))); };
  auto found = sprite(), substitute = sprite();
  std::vector<CompletionSource<Ref<Sprite>>> loads;
  ItemPicture::Loading load = [&] { return loads.emplace_back().GetTask(); };
  auto picture = New<ItemPicture>(load, substitute);
  // The first load is still open when the second call comes, so both wait for the same one.
  auto first = picture->Load(), second = picture->Load();
  ASSERT_EQ(loads.size(), 1);
  loads[0].Complete(nullptr);
  EXPECT_EQ(second.Result(), substitute);
  // The substitute is handed to those who asked, but isn't taken for the picture.
  EXPECT_FALSE(picture->GetSprite());

  auto third = picture->Load();
  ASSERT_EQ(loads.size(), 2);
  loads[1].Complete(found);
  EXPECT_EQ(third.Result(), found);
  // After success the picture has dropped its loader, so the count stays at two.
  picture->Load();
  EXPECT_EQ(loads.size(), 2);
}

}  // namespace minigames::merge
