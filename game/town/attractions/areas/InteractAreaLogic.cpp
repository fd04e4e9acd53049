/*
 * Switches an area between its open and closed objects, adds a tap box and a bubble anchor, and
 * opens the area's page on a tap. Refresh sets the objects at once and leaves the bubble to
 * RefreshBubble, which may have to wait for the festival. Because of such waits, _refreshes
 * numbers the runs, and _lastBubbleName holds the name of the bubble last shown.
 */
#include "game/town/attractions/areas/InteractAreaLogic.h"

#include "engine/collide/BoxCollider.h"
#include "engine/scene/Layers.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/config/features/IFeatures.h"
#include "game/content/TransformContent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/attractions/areas/InteractAreaView.h"
#include "game/town/attractions/areas/KrutomatStruct.h"
#include "game/ui/bubbles/BubbleView.h"

namespace town::attractions {

using ui::bubbles::BubbleView;

// The toggle is read once, here, and an empty name counts as on. The tap box and the anchor must
// exist before Refresh, which uses them.
InteractAreaLogic::InteractAreaLogic(Ctx ctx)
    : _ctx(std::move(ctx)),
      _isToggleOn(_ctx.Area.ToggleName.empty() || _ctx.Features->GetFeature(_ctx.Area.ToggleName)->CurrentValue()) {
  AddTapBox();
  _bubbleAnchor = AddObject("bubble", _ctx.Area.Bubble.Position);
  Refresh();
  AddTo(this, _ctx.IsMainScreenIdle->Changes().Subscribe([this](bool isIdle) {
    if (isIdle) Refresh();
  }));
}

Ref<Transform> InteractAreaLogic::AddObject(std::string_view role, Vec3 position) {
  auto object =
      AddTo(this, New<content::TransformContent>(fmt::format("[{}]_{}", _ctx.Area.AreaRootEnableName, role)))->Get();
  object->SetPosition(position);
  return object;
}

void InteractAreaLogic::AddTapBox() {
  _tapBox = AddObject("collider", _ctx.Area.Collider.Position);
  auto& object = _tapBox->Owner();
  object.SetLayer(The<Layers>().Find(ClickableLayer));
  object.AddComponent<BoxCollider>()->SetSize(_ctx.Area.Collider.Size);
  auto view = object.AddComponent<InteractAreaView>();
  AddTo(this, _ctx.SceneClick.Subscribe([this, view](const ClickInteraction& click) {
    if (click.Data.As<InteractAreaView>() == view || BubbleView::IsOver(_bubbleAnchor, click.Data)) OpenPage();
  }));
}

Task<> InteractAreaLogic::OpenPage() {
  co_await DelayFrames(1);
  if (!IsDisposed()) TryInvoke(_ctx.OpenWebView, _ctx.Area.DeeplinkURL);
}

void InteractAreaLogic::Refresh() {
  bool isActive = _isToggleOn && _ctx.UserLevel->Value() >= _ctx.Area.RequiredLevel;
  _ctx.AreaRoot->SetActive(isActive);
  _ctx.AreaRootDisable->SetActive(!isActive);
  _tapBox->Owner().SetActive(isActive);
  // The number is taken once, when the lambda is made, so repeated asks share it and a newer
  // Refresh makes them all stale.
  UntilAnswered(*this, [=, this, refresh = ++_refreshes] { return RefreshBubble(isActive, refresh); });
}

Task<bool> InteractAreaLogic::RefreshBubble(bool isActive, int refresh) {
  constexpr int TooFewTickets = 10;
  bool isKnown = true;
  std::string name = isActive ? _ctx.Area.Bubble.Name : "";
  if (isActive && _ctx.Area.Bubble.LogicId == "Krutomat") {
    auto festival = co_await _ctx.Festival.Get<KrutomatStruct>(KrutomatStruct::Path);
    isKnown = festival.has_value();
    name = isKnown && festival->TicketsCount > TooFewTickets ? "GameMachineOn" : "GameMachineOff";
  }
  // True here means that there is nothing more to ask, as a newer run has taken over.
  if (IsDisposed() || refresh != _refreshes) co_return true;
  // Even with the right bubble showing, an unanswered festival returns false, so the asking goes
  // on.
  if (name == _lastBubbleName) co_return isKnown;

  auto& id = _ctx.Area.AreaRootEnableName;
  // Cleared along with the hiding, so if this run is overtaken during the next frame, the newer
  // one neither hides twice nor believes a bubble is there.
  if (!std::exchange(_lastBubbleName, "").empty()) _ctx.SimpleHideBubble->Execute(id, true);
  if (name.empty()) co_return true;
  co_await DelayFrames(1);
  if (IsDisposed() || refresh != _refreshes) co_return true;
  _ctx.SimpleShowBubble->Execute(_bubbleAnchor, id, name, true);
  _lastBubbleName = name;
  co_return isKnown;
}

}  // namespace town::attractions
