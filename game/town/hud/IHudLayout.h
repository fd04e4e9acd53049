#pragma once

namespace town {

// The places of the HUD's buttons, by the ids of their widgets. An id without a place is ignored.
class IHudLayout {
 public:
  virtual ~IHudLayout() = default;

  virtual void SetActive(std::string_view widgetId, bool isActive) = 0;
  // Lifts a button above the veil, or puts it back.
  virtual void SetHighlighted(std::string_view widgetId, bool isHighlighted) = 0;
};

}  // namespace town
