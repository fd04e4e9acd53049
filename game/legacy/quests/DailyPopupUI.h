#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/CompletionSource.h"
#include "game/legacy/quests/DailyCardView.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace legacy {

class DailyInfo;
class DailyQuests;
enum class DailyStatus : uint8_t;
class FoldingText;

// The day's quests. Without any, it says why: their building waits for a place, or they are for subscribers.
class DailyPopupUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/quests/Quests";

  struct Ctx {
    Ref<DailyInfo> Info;
    Ref<DailyQuests> Quests;
    // The player comes back from a page of the web, where they may have used a service.
    Ref<ReadOnlyCommand<>> WebViewClosed;
  };

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  using UIElement::Init;
  void Init(Ctx ctx);

  // What there was before stays until the quests have come, unless it is no longer true.
  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

 private:
  void Show();
  // Hides what doesn't belong to this; nothing does to none.
  void ShowPart(std::optional<DailyStatus> status);
  void ShowCards();
  void OnQuestButtonClicked(const DailyQuest& quest);

  // The list with its cards, and what stands in its place.
  Ref<SceneObject> _questsPart, _unlockPart, _unavailablePart;
  Ref<FoldingText> _header;
  Ref<DailyCardView> _cardTemplate;
  Ref<RectTransform> _cardsRoot;
  Ref<ui::zorvik::UIButton> _placeButton, _aboutButton, _legalsButton;

  Ctx _ctx;
  std::vector<Ref<DailyCardView>> _cards;
  std::optional<DailyStatus> _shownStatus;
  // Until then the player sees that they wait.
  CompletionSource<> _loaded;
};

}  // namespace legacy
