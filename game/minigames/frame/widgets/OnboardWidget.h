#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/streams/Collection.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace ui::quor {
class IndexerView;
class ScrollSnapView;
}  // namespace ui::quor

namespace minigames::frame {

class ContinueButton;

// The help of a game: a card whose pages lie side by side, with a dot for each.
class OnboardView final : public SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ListScroller> Scroller;
  Ref<ui::quor::ScrollSnapView> Snap;
  Ref<RectTransform> DotsLayout;
  // A template.
  Ref<ui::quor::IndexerView> DotView;
  Ref<frame::ContinueButton> ContinueButton;
};

// Pages through the help of a game, and closes it behind the last page.
class OnboardWidget final : public SimpleWidget<OnboardView> {
 public:
  struct Ctx {
    // Where the templates of the pages are, below `assets/templates`.
    std::string PagesFolder;
    // Their names there, in order.
    Ref<ReadOnlyCollection<std::string>> Onboards;
    Ref<Command<>> Close;
    // Lets it open on the last page, the newest. That is done once.
    Ref<Property<bool>> ShowLastOnboard;
  };

  OnboardWidget(Ref<OnboardView> view, Ctx ctx);

  void Show(Callback onComplete) override;

 private:
  void Reload();
  void GoOn();
  void JumpToPage(int page, bool isImmediate);
  int LastPage() const { return _ctx.Onboards->Count() - 1; }

  Ctx _ctx;
  // One page needs no dot.
  Ref<Property<int>> _dotCount = AddTo(this, New<Property<int>>());
  Ref<Property<ui::quor::ScrollBlend>> _blend = AddTo(this, New<Property<ui::quor::ScrollBlend>>());
  Ref<Command<>> _forceUpdateScroll = AddTo(this, New<Command<>>());
};

}  // namespace minigames::frame
