#pragma once

namespace minigames::merge {

struct ItemMeta;

// What an item is called.
std::string ItemName(const ItemMeta& item);
// Its place in its chain, counted from 1.
int ItemLevel(const ItemMeta& item);
// What the player can do with it, in a few words. One in a box can only be merged.
std::string ItemDescription(const ItemMeta& item, bool isBoxed);

}  // namespace minigames::merge
