#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/streams/Collection.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace town {
struct PartnersConfig;
}
namespace ui::quor {
class IIndexerView;
class IndexerView;
}  // namespace ui::quor
namespace ui::screens {
class GlowStarView;
class ZorvikSnap;
}  // namespace ui::screens

namespace tools::widgets {

class PartnerPageView final : public ListCellView {
 public:
  Ref<Image> Picture;
  Ref<Text> Name;

  void Fields(engine::Fields& f) override;
};

// A page for each partner, with dots below and a star behind that take their light from page to page.
class PagesPage final : public UiComponent {
 public:
  Ref<town::PartnersConfig> Partners;
  Ref<ListScroller> Pages;
  Ref<PartnerPageView> Page;
  Ref<ui::screens::ZorvikSnap> Snap;
  Ref<RectTransform> DotsRow;
  Ref<ui::quor::IndexerView> Dot;
  Ref<ui::screens::GlowStarView> Star;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void FillList();

  Ref<Property<ui::quor::ScrollBlend>> _blend = New<Property<ui::quor::ScrollBlend>>();
  Ref<Collection<std::string>> _categories = New<Collection<std::string>>();
};

}  // namespace tools::widgets
