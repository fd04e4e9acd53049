/*
 * Keeps two tables by button id: where each known button is and what it does, and which ones are
 * let through with which action. They change independently of each other.
 */
#pragma once

#include "engine/math/Vector.h"
#include "engine/streams/Observable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/ui/buttons/IButtonsWhiteList.h"

namespace town {

// Hands the taps that the click catcher has swallowed to the buttons that are let through.
class ButtonsWhiteListLogic final : public BaseDisposable, public IButtonsWhiteList {
 public:
  struct Ctx {
    Observable<Vec2> OnClick;
  };

  explicit ButtonsWhiteListLogic(Ctx ctx);

  void RegisterButton(ButtonWhiteListInfo buttonInfo) override;
  // Leaves the white list alone: an entry there stays, but no tap reaches it until the id is
  // registered again.
  void UnregisterButton(const std::string& buttonId) override { _buttons.erase(buttonId); }
  void ClearButtons() { _buttons.clear(); }

  void AddToWhiteList(const std::string& buttonId, std::function<void()> overrideAction = {}) override;
  void RemoveFromWhiteList(const std::string& buttonId) override { _whiteList.erase(buttonId); }
  void ClearWhiteList() override { _whiteList.clear(); }

 private:
  void OnDispose() override;
  void OnClick(Vec2 position);
  bool IsUnder(const std::string& buttonId, Vec2 position) const;
  void ToggleDebugButtons();

  std::map<std::string, ButtonWhiteListInfo> _buttons;
  // Keeps the order in which buttons were added, which is the order their actions run in when a
  // tap hits several.
  tsl::ordered_map<std::string, std::function<void()>> _whiteList;
};

}  // namespace town
