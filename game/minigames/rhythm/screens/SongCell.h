#pragma once

#include "engine/math/Color.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/common/UiButton.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace minigames::rhythm {

class ClipInfo;

// How a row of the list of songs looks.
struct SongCellData {
  Color SongNameTextColor, AutorTextColor, Ground;

  void Fields(engine::Fields& f);
};

// One of them, which can be picked.
class SongCell final : public UiComponent {
 public:
  Ref<Text> Number, SongText, AutorText;
  Ref<Image> Ground;
  Ref<ui::quor::UiButton> SelectButton;
  SongCellData DefaultData, SelectedData;

  void Fields(engine::Fields& f) override;

  // Numbers count from 1.
  void Initialize(int number, const ClipInfo& song);
  void Select() { AplyData(SelectedData); }
  void Deselect() { AplyData(DefaultData); }

 private:
  void AplyData(const SongCellData& look);
};

}  // namespace minigames::rhythm
