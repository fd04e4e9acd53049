/*
 * Makes localization keys from the lower-cased ids of items and chains and turns them into text.
 * ItemDescription tries the most particular text first and returns the first that fits.
 */
#include "game/minigames/merge/ui/items/ItemTexts.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "game/core/localization/Localize.h"
#include "game/minigames/merge/metas/ItemMeta.h"

namespace minigames::merge {

namespace {

// What is said only of the items of one chain, such as "merge_energy_hint".
std::string UniqueDescriptionOf(const ItemMeta& item, std::string_view ending) {
  core::Localize text(fmt::format("{{@merge_{}_{}}}", boost::to_lower_copy(item.Sequence->Id), ending));
  if (text.ToString(true).empty()) return "";
  return item.SpecialItem ? text.With(item.SpecialItem->Amount) : text.ToString();
}

}  // namespace

std::string ItemName(const ItemMeta& item) {
  return core::Localize(fmt::format("{{@item_merge_{}}}", boost::to_lower_copy(item.Id))).ToString();
}

// GetLevel counts from 0, so the first item of a chain gives 0 + 1 = 1, the same as an item
// without a chain.
int ItemLevel(const ItemMeta& item) { return item.Sequence ? item.Sequence->GetLevel(item.Id) + 1 : 1; }

std::string ItemDescription(const ItemMeta& item, bool isBoxed) {
  bool isMaxLevel = item.Sequence && item.Sequence->IsMaxLevel(item.Id);
  std::string unique;
  if (isMaxLevel) unique = UniqueDescriptionOf(item, "max_level_hint");
  // Also reached at the top of a chain when that has no hint of its own.
  if (item.Sequence && unique.empty()) unique = UniqueDescriptionOf(item, "hint");
  if (!unique.empty()) return unique;
  if (item.Generator && !isBoxed) return core::Localize("{@merge_generate}").ToString();
  // Without a chain there is no next item, so such an item gets the text for the highest level.
  auto next = item.Sequence ? item.Sequence->GetNextItemOrNull(item) : nullptr;
  if (!next) return core::Localize("{@merge_max_level}").ToString();
  return core::Localize("{@merge_can_combine}").With(ItemName(*next));
}

}  // namespace minigames::merge
