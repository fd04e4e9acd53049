#pragma once

#include "engine/data/Fields.h"
#include "game/legacy/bubbles/CharacterBubbleType.h"

namespace ui::bubbles {
class BubbleView;
}

namespace legacy {

// The bubbles of the region map: `assets/config/legacy/BubblesConfig.json`.
struct BubblesConfig final : Object {
  using Views = std::vector<Ref<ui::bubbles::BubbleView>>;

  // Of each kind, whoever shows one draws among these. A view may belong to several.
  tsl::ordered_map<CharacterBubbleType, Views> Packs;

  void Fields(engine::Fields& f);

  // All of them, each once.
  Views Bubbles() const;
  // Those of a kind; none when there is no such pack.
  std::vector<std::string> KeysOf(CharacterBubbleType type) const;
};

}  // namespace legacy
