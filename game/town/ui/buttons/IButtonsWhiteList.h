#pragma once

#include "engine/base/Ref.h"

namespace engine {
class RectTransform;
}

namespace town {

struct ButtonWhiteListInfo {
  std::string ButtonId;
  Ref<RectTransform> ButtonRect;
  std::function<void()> ButtonDefaultAction;
};

// The buttons that can still be tapped while the click catcher swallows all else, as in a guided step.
class IButtonsWhiteList {
 public:
  virtual ~IButtonsWhiteList() = default;

  // A button's owner tells where it is and what it does.
  virtual void RegisterButton(ButtonWhiteListInfo buttonInfo) = 0;
  virtual void UnregisterButton(const std::string& buttonId) = 0;

  // Lets a registered button through, with its own action unless another is given. Doing so twice throws.
  virtual void AddToWhiteList(const std::string& buttonId, std::function<void()> overrideAction = {}) = 0;
  virtual void RemoveFromWhiteList(const std::string& buttonId) = 0;
  virtual void ClearWhiteList() = 0;
};

}  // namespace town
