#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/streams/Collection.h"
#include "engine/streams/Property.h"
#include "game/api/screens/MainScreenData.h"
#include "game/ui/quor/scroll/ScrollBlend.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace engine {
class Text;
}
namespace ui::quor {
class IndexerView;
}
namespace ui::zorvik {
class GlowStarView;
class ZorvikSnap;
}  // namespace ui::zorvik
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

class AssetPreviewLoader;
class ServiceLookView;

// A page for a service that has opened or risen.
class ServiceEventCell final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void SetData(const api::ServiceEventInfo& event);

 private:
  Ref<ServiceLookView> _look;
  Ref<AssetPreviewLoader> _preview;
  Ref<Text> _header, _description, _buttonText;
  Ref<ui::zorvik::UIButton> _button;
  std::string _category;
};

// All that is new at the partners, page by page, with a star behind them in each partner's colour.
class ServiceEventsUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/partners/Events";

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  using UIElement::Init;
  // Whatever is in there when it is opened.
  void Init(Ref<ReadOnlyCollection<api::ServiceEventInfo>> events) { _serviceEvents = std::move(events); }

  void Load(Callback onComplete) override;
  // They are news no longer.
  void MarkAsShown();
  // To that of the partner whose page was in the middle, if they have just opened and it stands already.
  void FlyToNewHouse() const;

 private:
  void MakeFollowers();
  void FitMargins();

  Ref<ListScroller> _scrollList;
  Ref<ServiceEventCell> _cell;
  Ref<ui::zorvik::ZorvikSnap> _scrollSnap;
  Ref<ui::quor::IndexerView> _dotView;
  Ref<RectTransform> _dotsLayout;
  Ref<ui::zorvik::GlowStarView> _starView;

  Ref<ReadOnlyCollection<api::ServiceEventInfo>> _serviceEvents;
  // One for each page.
  std::vector<api::ServiceEventInfo> _pages;
  Ref<Collection<std::string>> _categories = New<Collection<std::string>>();
  Ref<Property<int>> _count = New<Property<int>>(0);
  Ref<Property<ui::quor::ScrollBlend>> _blend = New<Property<ui::quor::ScrollBlend>>();
};

}  // namespace legacy
