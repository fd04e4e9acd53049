#pragma once

#include "game/ui/zorvik/screens/dialogue/InfoDialogueContent.h"

namespace legacy {

class AssetPreviewLoader;

// Shows something that the player has got for the map.
class GiftDialogueContent final : public ui::zorvik::InfoDialogueContent {
 public:
  void Fields(engine::Fields& f) override;
  // Takes the key of its model, as a `std::string`.
  void Setup(const std::any& options) override;

 private:
  Ref<AssetPreviewLoader> _model;
};

}  // namespace legacy
