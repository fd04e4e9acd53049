#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Graphic;
class Image;
class Text;
}  // namespace engine

namespace legacy {

struct SeasonalEventTemplate;

// Dresses parts of a menu in the look of a season, and lets them speak its words. Any of them may be missing.
class SeasonLookView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Show(const SeasonalEventTemplate& season) const;

 private:
  struct Word {
    void Fields(engine::Fields& f);

    Ref<engine::Text> Text;
    // As `SeasonalEventTemplate::TextOf` knows it.
    std::string Name;
  };

  std::vector<Ref<Image>> _pictures, _icons;
  std::vector<Ref<Graphic>> _grounds, _tinted;
  // Lie below what is tinted, and are darker.
  std::vector<Ref<Graphic>> _edges;
  std::vector<Word> _words;
};

}  // namespace legacy
