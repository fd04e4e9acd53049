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
struct PartnerLook;
struct PartnersConfig;
}  // namespace town
namespace ui::quor {
class IndexerView;
}
namespace ui::zorvik {
class GlowStarView;
class ZorvikSnap;
}  // namespace ui::zorvik

namespace tools::widgets {

class PartnerPageView final : public ListCellView {
 public:
  Ref<Image> Picture;
  Ref<Text> Name;

  void Fields(engine::Fields& f) override;
};

// A page for each partner, with dots below and a star behind that take their light from page to page. A switch draws
// other pages by lot.
class PagesPage final : public UiComponent {
 public:
  Ref<town::PartnersConfig> Partners;
  Ref<ListScroller> Pages;
  Ref<PartnerPageView> Page;
  Ref<ui::zorvik::ZorvikSnap> Snap;
  Ref<RectTransform> DotsRow;
  Ref<ui::quor::IndexerView> Dot;
  Ref<ui::zorvik::GlowStarView> Star;
  // Turns off again when it is acted upon.
  bool SetRandomCellCount = false;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  void FillList();
  void AddPage(const town::PartnerLook& partner);
  void SetRandomDataCount();

  Ref<Property<ui::quor::ScrollBlend>> _blend = New<Property<ui::quor::ScrollBlend>>();
  // What the pages show, in their order.
  std::vector<const town::PartnerLook*> _partners;
  Ref<Collection<std::string>> _categories = New<Collection<std::string>>();
  Ref<Property<int>> _dataCount = New<Property<int>>(0);
};

}  // namespace tools::widgets
