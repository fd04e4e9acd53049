#include "game/town/attractions/areas/InteractAreaLogic.h"

#include "engine/collide/BoxCollider.h"
#include "engine/scene/Layers.h"
#include "game/config/features/IFeatures.h"
#include "game/content/TransformContent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/attractions/areas/InteractAreaView.h"
#include "game/town/attractions/areas/KrutomatStruct.h"
#include "game/ui/bubbles/BubbleView.h"

namespace town::attractions {

using ui::bubbles::BubbleView;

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
  RefreshBubble(isActive);
}

Task<> InteractAreaLogic::RefreshBubble(bool isActive) {
  int refresh = ++_refreshes;
  std::string name = isActive ? co_await GetBubbleName() : "";
  if (IsDisposed() || refresh != _refreshes || name == _lastBubbleName) co_return;

  auto& id = _ctx.Area.AreaRootEnableName;
  if (!std::exchange(_lastBubbleName, "").empty()) _ctx.SimpleHideBubble->Execute(id, true);
  if (name.empty()) co_return;
  co_await DelayFrames(1);
  if (IsDisposed() || refresh != _refreshes) co_return;
  _ctx.SimpleShowBubble->Execute(_bubbleAnchor, id, name, true);
  _lastBubbleName = name;
}

Task<std::string> InteractAreaLogic::GetBubbleName() {
  constexpr int TooFewTickets = 10;
  if (_ctx.Area.Bubble.LogicId != "Krutomat") co_return _ctx.Area.Bubble.Name;
  auto festival = co_await _ctx.Festival.Get<KrutomatStruct>(KrutomatStruct::Path);
  co_return festival && festival->TicketsCount > TooFewTickets ? "GameMachineOn" : "GameMachineOff";
}

}  // namespace town::attractions
