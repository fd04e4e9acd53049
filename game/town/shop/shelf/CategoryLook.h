#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/shop/ShopEvents.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine

namespace town::shop {

// By what a player knows a category, wherever it is named.
struct CategoryLook {
  std::string Title, Note;
  Ref<Sprite> Picture;
  Color Ground;

  void Fields(engine::Fields& f);
};

struct CategoryLooks final : Object {
  std::map<ShopCategory, CategoryLook> Looks;

  void Fields(engine::Fields& f) { f("Looks", Looks); }
};

// Shows a category in a heading or on a button. One without a look hides it.
class CategoryLookView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Show(ShopCategory category);

 private:
  Ref<CategoryLooks> _looks;
  Ref<Text> _title;
  // May be missing.
  Ref<Text> _note;
  Ref<Image> _picture, _ground;
  std::optional<ShopCategory> _shown;
};

}  // namespace town::shop
