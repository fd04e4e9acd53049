/*
 * Checks that Quads gives emptied lists to new pages instead of keeping one for every page it has
 * met.
 */
#include "engine/models/Quads.h"

#include <gtest/gtest.h>

#include "engine/draw/TexturePage.h"

namespace engine {

TEST(Quads, NewPagesTakeOverTheListsOfThoseThatAreNoLongerShown) {
  std::vector<Ref<TexturePage>> pages;
  for (int i = 0; i < 6; ++i) pages.push_back(New<TexturePage>(IntVec2(4), TextureOptions()));

  Quads quads;
  for (size_t first = 0; first + 1 < pages.size(); ++first) {
    auto &once = *pages[first], &twice = *pages[first + 1];
    quads.Clear();
    // From the second round on, the new page comes first and takes the list that the other had,
    // which must then find the one left over.
    for (auto* page : {&twice, &once, &twice}) quads.Add(QuadKind::Card, *page);

    ASSERT_EQ(quads.Lists().size(), 2);
    std::map<const TexturePage*, size_t> corners;
    for (auto& list : quads.Lists()) corners[list.Page] = list.Corners.size();
    EXPECT_EQ(corners, (decltype(corners){{&once, 4}, {&twice, 8}}));
  }
}

}  // namespace engine
