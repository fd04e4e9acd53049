#pragma once

#include "engine/data/Fields.h"
#include "game/ui/quor/text/ByChar.h"

namespace engine {
class Font;
}

namespace ui::quor {

// How wide the characters of a font are, for texts that place them one by one.
class FontScaleConfig final : public Object {
 public:
  struct CharScale {
    char32_t Char = 0;
    // Times the usual width.
    float Scale = 1;

    void Fields(engine::Fields& f);
  };

  void Fields(engine::Fields& f);

  const ByChar<float>& GetScales();

 private:
  // The one that was measured.
  Ref<Font> _fontAsset;
  std::vector<CharScale> _scales;
  std::optional<ByChar<float>> _cachedScales;
};

}  // namespace ui::quor
