#pragma once

#include "engine/base/Disposable.h"

namespace core {

// Where a feature declares its options for developers. The game that players get has no panel for them, so nothing is
// shown and nothing handed in here is ever called.
class DebugPanelWrapper final : public Object, public IDisposable {
 public:
  // For options that are some work to prepare.
  static bool HasDebuggerInstance() { return false; }

  void AddOption(std::string_view /*name*/, const std::function<void()>& /*action*/, std::string_view /*category*/) {}
  template <class Getter, class Setter>
  void AddField(std::string_view /*name*/, Getter, Setter, std::string_view /*category*/, int /*sortOrder*/ = 0) {}
  void RemoveOption(std::string_view /*name*/) {}

  bool IsDebugPanelVisible() const { return false; }
  void ShowDebugPanel() {}
  void HideDebugPanel() {}
  void DestroyDebugPanel() {}
  void ShowConsolePanel() {}

  void Dispose() override {}
};

}  // namespace core
