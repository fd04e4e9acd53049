/*
 * Turns a tap's position into the actions of the listed buttons beneath it. Owners register a
 * button first; only then can it be put on the white list, which stores the action to run. On a
 * tap the list supplies the action and the registration supplies the rectangle, so both are
 * needed.
 */
#include "game/town/ui/buttons/ButtonsWhiteListLogic.h"

#include "engine/base/Log.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town {

ButtonsWhiteListLogic::ButtonsWhiteListLogic(Ctx ctx) {
  AddTo(this, ctx.OnClick.Subscribe([this](Vec2 position) { OnClick(position); }));
  AddTo(this, New<DebugPanelWrapper>())
      ->AddOption(
          "Toggle White List (Mini-Games, Missions, Shop, UserProfile)", [this] { ToggleDebugButtons(); }, "UI");
}

void ButtonsWhiteListLogic::OnDispose() {
  ClearWhiteList();
  ClearButtons();
}

// Registering an id again replaces its entry. If it is on the white list by then, the action
// stored there stays the old one, while the new rectangle counts from the next tap.
void ButtonsWhiteListLogic::RegisterButton(ButtonWhiteListInfo buttonInfo) {
  std::string id = buttonInfo.ButtonId;
  _buttons[id] = std::move(buttonInfo);
}

void ButtonsWhiteListLogic::AddToWhiteList(const std::string& buttonId, std::function<void()> overrideAction) {
  auto button = _buttons.find(buttonId);
  if (button == _buttons.end()) return Log::Error("Button {} is not registered", buttonId);
  if (_whiteList.contains(buttonId))
    throw InvalidOperation(fmt::format("Button {} is already in white list", buttonId));
  // An empty override selects the button's own action, copied as it is now.
  _whiteList.emplace(buttonId, overrideAction ? std::move(overrideAction) : button->second.ButtonDefaultAction);
}

void ButtonsWhiteListLogic::OnClick(Vec2 position) {
  // An action may well change the list.
  auto whiteList = _whiteList;
  for (auto& [id, action] : whiteList) {
    // The second look at the live list skips a button that an earlier action of this same tap has
    // removed. Buttons that overlap all get the tap.
    if (_whiteList.contains(id) && IsUnder(id, position)) TryInvoke(action);
  }
}

bool ButtonsWhiteListLogic::IsUnder(const std::string& buttonId, Vec2 position) const {
  auto button = _buttons.find(buttonId);
  if (button == _buttons.end() || !button->second.ButtonRect) return false;
  auto& rect = *button->second.ButtonRect;
  auto point = ToLocal(rect, position);
  return point && rect.GetRect().Contains(*point);
}

void ButtonsWhiteListLogic::ToggleDebugButtons() {
  // Any entry counts as switched on, so the first toggle during a guided step only clears that
  // step's list.
  if (!_whiteList.empty()) return ClearWhiteList();
  AddToWhiteList(UiButtonsIds::HudMiniGames, [] { Log::Info("Mini-Games clicked"); });
  AddToWhiteList(UiButtonsIds::HudMissions, [] { Log::Info("Missions clicked"); });
  AddToWhiteList(UiButtonsIds::HudShop, [] { Log::Info("Shop clicked"); });
  AddToWhiteList(UiButtonsIds::HudUserProfile, [] { Log::Info("UserProfile clicked"); });
}

}  // namespace town
