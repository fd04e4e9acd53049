#pragma once

#include "engine/data/Fields.h"

namespace town::minigames {

class WipeConfirmUiView;
class WipeInfoUiView;
class WipeSuccessUiView;

// The templates of the sheets in which a game is reset.
struct WipeConfig final : Object {
  Ref<WipeInfoUiView> InfoUiView;
  Ref<WipeConfirmUiView> Match3ConfirmUiView, MergeConfirmUiView;
  Ref<WipeSuccessUiView> SuccessUiView;

  void Fields(engine::Fields& f);
};

}  // namespace town::minigames
