#pragma once

#include "engine/math/Color.h"
#include "engine/streams/Collection.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/ui/quor/scroll/ScrollBlend.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace engine {
class Graphic;
}

namespace ui::zorvik {

// The star that shines behind a partner's page, in the partner's colour.
class GlowStarView final : public zorvik::UIElement {
 public:
  struct CategoryColor {
    std::string Category;
    engine::Color Color;

    void Fields(engine::Fields& f);
  };

  void Fields(engine::Fields& f) override;

  // From the colour of the one to that of the other. A category that it doesn't know changes nothing.
  void SetBlend(const std::string& left, const std::string& right, float blend);

 private:
  const Color* ColorOf(const std::string& category) const;

  std::vector<Ref<Graphic>> _graphics;
  std::vector<CategoryColor> _colors;
};

// Lets the star go along with a list of partners' pages.
class GlowStarBlend final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<GlowStarView> StarView;
    Ref<ReadOnlyProperty<quor::ScrollBlend>> Blend;
    // One for each page.
    Ref<ReadOnlyCollection<std::string>> DataCategories;
  };

  explicit GlowStarBlend(Ctx ctx);

 private:
  void Show();

  Ctx _ctx;
};

}  // namespace ui::zorvik
