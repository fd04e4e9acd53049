#pragma once

#include "game/core/entity/BaseDisposable.h"

namespace config {

// Switches to the quality level of a name, if one is given, and in the end back to the one that it found.
class QualityChangeLogic final : public BaseDisposable {
 public:
  explicit QualityChangeLogic(std::string_view name);

 private:
  void OnDispose() override;

  int _initialQualityIndex;
};

}  // namespace config
