#pragma once

#include "game/tools/trials/ComponentLoader.h"

namespace engine {
class Image;
class RectTransform;
class ScrollRect;
}  // namespace engine

namespace tools {

// Adds random pictures of buildings to a list, and scrolls to its end.
class SpritesLoader final : public ComponentLoader {
 public:
  void Fields(engine::Fields& f) override;

 private:
  void Init() override { Clear(); }
  Task<> Instantiate() override;
  void Release() override { Clear(); }
  void Dispose() override;

  Task<> Add(std::string key);
  void Clear();

  Ref<RectTransform> _layout;
  Ref<ScrollRect> _scroll;
  Ref<Image> _picture;
};

}  // namespace tools
