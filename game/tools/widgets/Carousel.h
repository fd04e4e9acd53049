#pragma once

#include "engine/streams/Property.h"
#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"
#include "game/tools/widgets/Catalog.h"
#include "game/ui/quor/scroll/MasterScrollBase.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace ui::quor {
class BaseTargets;
class UiButton;
class ScrollSnapView;
}  // namespace ui::quor

namespace tools::widgets {

// A large card of the carousel. The nearer it is to the middle, the more it comes forward.
class CarouselCardView final : public ThingCellView {
 public:
  // Told its cell when it is touched anywhere but on its button.
  std::function<void(int)> Chosen;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // From 0, aside, to 1, in the middle.
  void SetFocus(float focus);

 private:
  std::vector<Ref<ui::quor::BaseTargets>> _focusTargets;
  Ref<ui::quor::UiButton> _card, _build;
  Ref<Tween> _dance;
};

// The name of a group.
class TitleCellView final : public ListCellView {
 public:
  Ref<Text> Title;

  void Fields(engine::Fields& f) override;
  void Show(std::string title);
  void RefreshCellView() override { ShowWords(Title, _title); }

 private:
  std::string _title;
};

// Grouped cards with titles above and dots below that go along. Two switches, which turn off again when they are acted
// upon, fill it anew: with groups that are drawn by lot, perhaps none at all, and with a single card.
class Carousel final : public UiComponent, public ISizeListener {
 public:
  bool FillRandom = false, FillSingle = false;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;
  void OnSizeChanged() override;

 private:
  struct Things final : ui::quor::MasterScrollBase<Catalog::Thing> {};

  void SetData(std::vector<Catalog::Section> sections);
  std::vector<Catalog::Section> DrawSections() const;
  void FillLists();
  void OnCardShown(const Ref<ListCellView>& cell);
  void OnGroupShown(const Ref<ListCellView>& cell);
  // Makes the lists as wide as the screen, with this card in the middle.
  void Fit(int card);
  void ShowFocus();

  Ref<Catalog> _catalog;
  Ref<ListScroller> _cards, _titles, _dots;
  Ref<ui::quor::ScrollSnapView> _snap;
  Ref<ListCellView> _card, _spacer, _title, _groupDots;

  std::vector<Catalog::Section> _sections;
  Ref<Things> _things = New<Things>();
  // The first thing of each group.
  std::vector<int> _firstIndexes;
  Ref<Property<ui::quor::ScrollBlend>> _blend = New<Property<ui::quor::ScrollBlend>>();
  // Has the titles and dots take their places again.
  Ref<Command<>> _refilled = New<Command<>>();
  float _cardWidth = 0;
};

}  // namespace tools::widgets
