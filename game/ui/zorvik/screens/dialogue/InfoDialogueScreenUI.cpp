/*
 * Makes the pages of a dialogue from one template, lays them side by side and slides from each to
 * the next. A fractional page number, `_page`, drives the picture: SetPage places the pages by it,
 * blends the shared bubble between the shapes of two neighbours, and hands it on to the dots and
 * the button. `_currentPageIndex` is the page aimed at, and runs ahead of `_page` while the tween
 * is under way. LoadContent has to come before Open, which shows only what is already there. A
 * click on the last page calls the close action; taking the screen away is left to Close.
 */
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Instantiate.h"
#include "engine/sound/Sounds.h"
#include "engine/tweens/Tweens.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/localization/Localize.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/dialogue/NextButton.h"
#include "game/ui/zorvik/screens/dialogue/PageDots.h"

namespace ui::zorvik {

COMPONENT(InfoDialogueScreenUI)
RECORD(InfoDialogueContentTemplatesGroup)

namespace {

// The rectangle of a page's bubble, seen from the middle of the page.
struct Shape {
  explicit Shape(const InfoDialogueContent& page) {
    auto& rect = RectOf(*page.Bubble());
    auto& whole = RectOf(page);
    // Goes through world space and is measured from the page's centre, so neither the bubble's
    // anchors nor the place the page has slid to change the result.
    Center = Vec2(whole.ToLocal(rect.ToWorld(Vec3(rect.GetRect().Center(), 0)))) - whole.GetRect().Center();
    Size = rect.Size();
    Rotation = rect.LocalRotation();
    Scale = rect.LocalScale();
  }

  Vec2 Center, Size;
  Quat Rotation;
  Vec3 Scale;
};

}  // namespace

void InfoDialogueContentTemplatesGroup::Fields(engine::Fields& f) {
  f("Template", Template);
  f("Pages", Pages);
}

void InfoDialogueScreenUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("AnimationTime", _animationTime);
  f("NextCurve", _nextCurve);
  f("Layout", _layout);
  f("Bubble", _bubble);
  f("Dots", _dots);
  f("NextButton", _nextButton);
  f("Beside", _beside);
  f("ContentTemplates", _contentTemplates);
  f("NextEvent", _nextEvent);
}

void InfoDialogueScreenUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(_nextButton->Button()->Clicked().Subscribe([this] { OnButtonClicked(); }));
}

// The window may get another size.
void InfoDialogueScreenUI::OnLateUpdate() {
  // SetPage places the pages by the width and remembers it, so this runs once for each change and
  // not every frame.
  if (_pageWidth != _layout->Size().x) SetPage(_page);
}

void InfoDialogueScreenUI::LoadContent(const std::vector<int>& pages, const std::string& groupName,
                                       const std::vector<std::any>& options) {
  Log::Info("Info Dialogue -> LoadContent");
  // Comes before the checks, so a load that fails leaves no old pages behind. The button then
  // finds nothing to lead to and closes the dialogue.
  ClearLayout();
  auto key = _contentTemplates.find(groupName);
  if (key == _contentTemplates.end()) return Log::Error("Content group with name ({}) doesn't exists", groupName);
  if (pages.empty()) return Log::Error("No content to load");

  auto group = The<Assets>().Load<InfoDialogueContentTemplatesGroup>(key->second);
  std::vector<std::string> labels;
  for (size_t i = 0; i < pages.size(); ++i) {
    // Options go by the place in `pages`, not by the page's index in the group: with pages {4, 7}
    // and a single option, page 4 gets it and page 7 is made without Setup.
    auto page = AddPage(*group, pages[i], i < options.size() ? &options[i] : nullptr);
    // The first one has yet to come.
    page->ManualAnimation(i == 0 ? 1 : 0);
    _content.push_back(page);
    labels.push_back(Localize(page->ButtonText()).ToString());
  }
  _nextButton->SetTexts(std::move(labels));
  _dots->SetPageCount(int(_content.size()));
  // Who has several to read would lose their place by a careless tap.
  if (_beside) _beside->SetActive(_content.size() == 1);
  // Has to be last, as it moves the bubble, the dots and the labels, which need the pages, the
  // count and the texts from above.
  SetPage(0);
}

void InfoDialogueScreenUI::ClearLayout() {
  // The tween calls SetPage, so if it went on it would drag the next pages away from their start.
  Cancel(_nextPageTween);
  for (auto& page : _content) page->Owner().Destroy();
  _content.clear();
  _currentPageIndex = 0;
}

Ref<InfoDialogueContent> InfoDialogueScreenUI::AddPage(const InfoDialogueContentTemplatesGroup& group, int index,
                                                       const std::any* options) {
  if (index < 0 || index >= std::ssize(group.Pages)) {
    Log::Error("There is no content for index {}! The last content in the list will be load to prevent crash", index);
    // Asked for 99 in a group of three, it takes 2.
    index = int(group.Pages.size()) - 1;
  }
  auto page = Instantiate(group.Template, _layout.Get());
  page->AnimationTime = _animationTime;
  page->Init();
  // The words go in before the options, so that Setup has the last say. The layout is rebuilt
  // after both, because SetPage reads the size of the page's bubble.
  page->SetWords(group.Pages.at(size_t(index)));
  if (options) page->Setup(*options);
  page->GetRect().RebuildLayout();
  return page;
}

void InfoDialogueScreenUI::SetPage(float page) {
  _page = page;
  // Kept even when there are no pages; otherwise OnLateUpdate would see a changed width in each
  // frame.
  _pageWidth = _layout->Size().x;
  if (_content.empty()) return;
  for (size_t i = 0; i < _content.size(); ++i) {
    // With a width of 1000 and `page` at 1.25, page 1 lies at -250 and page 2 at 750.
    _content[i]->GetRect().SetAnchoredPosition(AxisX, _pageWidth * (float(i) - page));
  }
  // Raised to 0 before the cast, as a negative float can't be turned into a size_t. At 1.25 of
  // three pages the bubble goes from page 1 to page 2 with a share of 0.25; on the last page both
  // ends are the same one.
  size_t last = _content.size() - 1, from = std::min(size_t(std::max(page, 0.0f)), last);
  SetBubbleTransform(*_content[from], *_content[std::min(from + 1, last)], page - float(from));
  _dots->SetPage(page);
  _nextButton->SetPage(page);
}

void InfoDialogueScreenUI::SetBubbleTransform(const InfoDialogueContent& from, const InfoDialogueContent& to,
                                              float share) {
  Shape a(from), b(to);
  // An ease may overshoot. The pages may then swing past their place, but the bubble keeps to the
  // shapes of the two.
  share = std::clamp(share, 0.0f, 1.0f);
  auto& bubble = RectOf(*_bubble);
  bubble.SetAnchoredPosition(Mix(a.Center, b.Center, share));
  bubble.SetSize(Mix(a.Size, b.Size, share));
  bubble.SetLocalRotation(Mix(a.Rotation, b.Rotation, share));
  bubble.SetLocalScale(Mix(a.Scale, b.Scale, share));
}

void InfoDialogueScreenUI::Open(ZorvikScreen::SnapshotType snapshotPreset, Callback read) {
  SetCloseAction(std::move(read));
  Screen()->SnapshotPreset = snapshotPreset;
  // The pages were filled by LoadContent, so the screen isn't to load anything itself. The input
  // is given back once it has arrived.
  Screen()->PlayShowAnimation({.LoadContent = false}, &ZorvikScreen::UnlockInput);
  PlayShowContentAnimation();
}

void InfoDialogueScreenUI::Close(Callback gone) {
  PlayHideContentAnimation();
  Screen()->PlayHideAnimation({}, [gone = std::move(gone)] {
    // Unlocks before it calls `gone`, so that a lock taken in there, say by the next screen, isn't
    // undone at once.
    ZorvikScreen::UnlockInput();
    TryInvoke(gone);
  });
}

void InfoDialogueScreenUI::PlayShowContentAnimation() {
  // Only the first page was left in its hidden pose by LoadContent; the others wait in their shown
  // one and are simply slid in.
  if (!_content.empty()) _content.front()->PlayShowAnimation();
}

void InfoDialogueScreenUI::PlayHideContentAnimation() {
  if (auto page = CurrentPage()) page->PlayHideAnimation();
}

// Emptied before it is called: a second click finds nothing to call, and the action itself may set
// a new one.
void InfoDialogueScreenUI::OnClosed() { TryInvoke(std::exchange(_onCloseAction, {})); }

void InfoDialogueScreenUI::SetInteractable(bool interactable) {
  ZorvikScreenUI::SetInteractable(interactable);
  _nextButton->SetInteractable(interactable);
  // They become so when they have arrived.
  for (auto& page : _content) page->SetInteractable(false);
}

Ref<InfoDialogueContent> InfoDialogueScreenUI::CurrentPage() const {
  return _content.empty() ? nullptr : _content[_currentPageIndex];
}

void InfoDialogueScreenUI::OnButtonClicked() {
  auto page = CurrentPage();
  // A page is reported when the player leaves it by the button, before the index moves on. One
  // whose message is `Intro` goes out as `Viewed info_Intro`.
  if (auto message = page ? page->AnalyticsMessage() : ""; !message.empty()) {
    std::string event = "Viewed " + message;
    Log::Info("{}", event);
    The<analytics::AnalyticsApi>().ReportEvent(event, "", true);
  }
  // Adding on the left keeps this right without pages: 1 < 0 is false and the dialogue closes,
  // while 0 - 1 on the unsigned size would wrap round.
  _currentPageIndex + 1 < _content.size() ? PlayNextPageAnimation() : OnClosed();
}

void InfoDialogueScreenUI::PlayNextPageAnimation() {
  // Moves on at once and not when the tween ends, so a quick second click counts for the page
  // after.
  ++_currentPageIndex;
  Cancel(_nextPageTween);
  // Starts from wherever the pages are now: a click at 0.4 on the way to 1 runs from 0.4 to 2 in
  // the usual time, without a jump.
  _nextPageTween = Tween::FromTo(this, _page, float(_currentPageIndex), _animationTime, [this](float page) {
                     SetPage(page);
                   })->SetEase(_nextCurve);
  if (!_nextEvent.empty()) The<Sounds>().Play(_nextEvent);
}

}  // namespace ui::zorvik
