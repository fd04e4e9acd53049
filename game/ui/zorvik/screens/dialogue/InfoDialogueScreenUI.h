#pragma once

#include "game/ui/zorvik/screens/base/ZorvikScreen.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueContent.h"

namespace ui::zorvik {

class NextButton;
class PageDots;

// Pages that belong together, each of which is asked for by its place. They count from 0.
struct InfoDialogueContentTemplatesGroup final : Object {
  void Fields(engine::Fields& f);

  Ref<InfoDialogueContent> Template;
  std::vector<InfoDialogueWords> Pages;
};

// Says something on one page or several, all of which share a bubble that takes the shape of each, and a button that
// leads on:
//
//     auto dialogue = TheScreen<InfoDialogueScreenUI>();
//     dialogue->LoadContent({6}, "InGame");
//     dialogue->Open(ZorvikScreen::SnapshotType::OverAllBackToScene, [=] { dialogue->Close([] { ... }); });
class InfoDialogueScreenUI final : public ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/dialogues/InfoDialogue";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnLateUpdate() override;
  // Whoever waits for the player may refer to the dialogue in turn.
  void OnDestroy() override { _onCloseAction = {}; }

  // Takes these pages of a group in the place of all others. Those that say something else each time take their own of
  // the options. A page that there isn't is told to the log, and the last of its group shown instead.
  void LoadContent(const std::vector<int>& pages, const std::string& groupName,
                   const std::vector<std::any>& options = {});

  // Shows what was loaded over everything else, until `Close`. `read` is called once, when the player has read the last
  // page.
  void Open(ZorvikScreen::SnapshotType snapshotPreset, Callback read);
  // Takes it away, gives the player the input back, and calls back.
  void Close(Callback gone);

  // What is to be called once for a dialogue that somebody else shows.
  void SetCloseAction(Callback onClose) { _onCloseAction = std::move(onClose); }
  // The pages' own part of coming and going; all else is up to the screen.
  void PlayShowContentAnimation();
  void PlayHideContentAnimation();
  void OnClosed();

  void SetInteractable(bool interactable) override;

  // Nothing when there are no pages.
  Ref<InfoDialogueContent> CurrentPage() const;
  const Ref<zorvik::NextButton>& NextButton() const { return _nextButton; }

 private:
  void ClearLayout();
  Ref<InfoDialogueContent> AddPage(const InfoDialogueContentTemplatesGroup& group, int index, const std::any* options);
  // Page by page, or somewhere between two of them.
  void SetPage(float page);
  void SetBubbleTransform(const InfoDialogueContent& from, const InfoDialogueContent& to, float share);
  void OnButtonClicked();
  void PlayNextPageAnimation();

  float _animationTime = 0.5f;
  Curve _nextCurve;
  Ref<RectTransform> _layout;
  Ref<Image> _bubble;
  Ref<PageDots> _dots;
  Ref<zorvik::NextButton> _nextButton;
  // Leads on as well. May be missing.
  Ref<SceneObject> _beside;
  // The keys of the groups, by their names.
  std::map<std::string, std::string> _contentTemplates;
  std::string _nextEvent;

  std::vector<Ref<InfoDialogueContent>> _content;
  size_t _currentPageIndex = 0;
  // Where it is on its way there, and how wide the pages were then.
  float _page = 0, _pageWidth = 0;
  Ref<Tween> _nextPageTween;
  Callback _onCloseAction;
};

}  // namespace ui::zorvik
