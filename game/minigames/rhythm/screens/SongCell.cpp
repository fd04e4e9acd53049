/*
 * Fills a row of the song list with its number and localized texts, and colours it from one of two
 * sets. Selecting and deselecting differ only in the set that they pass to the same method; the
 * row itself doesn't remember which one it has.
 */
#include "game/minigames/rhythm/screens/SongCell.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/rhythm/song/ClipInfo.h"

namespace minigames::rhythm {

COMPONENT(SongCell)

void SongCellData::Fields(engine::Fields& f) {
  f("SongNameTextColor", SongNameTextColor);
  f("AutorTextColor", AutorTextColor);
  f("Ground", Ground);
}

void SongCell::Fields(engine::Fields& f) {
  f("Number", Number);
  f("SongText", SongText);
  f("AutorText", AutorText);
  f("Ground", Ground);
  f("SelectButton", SelectButton);
  f("DefaultData", DefaultData);
  f("SelectedData", SelectedData);
}

// Ends deselected, so that a new row has its default colours, whatever its template looked like.
void SongCell::Initialize(int number, const ClipInfo& song) {
  Number->SetText(std::to_string(number));
  SongText->SetText(Localize(song.SongName).ToString());
  AutorText->SetText(Localize(song.AutorName).ToString());
  Deselect();
}

void SongCell::AplyData(const SongCellData& look) {
  SongText->SetColor(look.SongNameTextColor);
  AutorText->SetColor(look.AutorTextColor);
  Ground->SetColor(look.Ground);
}

}  // namespace minigames::rhythm
