#pragma once

#include "engine/base/Runtime.h"
#include "engine/text/Font.h"

namespace engine {

// The fonts of the game by their names. `assets/looks/fonts.json` lists them.
class Fonts final : public Module {
 public:
  Fonts();

  // The one for texts that name none.
  const Ref<Font>& Default() const { return _default; }
  // Empty when there is none of this name.
  Ref<Font> Find(std::string_view name) const;

 private:
  std::vector<Ref<Font>> _fonts;
  Ref<Font> _default;
};

}  // namespace engine
