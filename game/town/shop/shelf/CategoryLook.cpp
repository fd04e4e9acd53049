/*
 * Puts the title, note, picture and colour of a category on a view, taken from a shared table of
 * looks.
 */
#include "game/town/shop/shelf/CategoryLook.h"

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"

namespace town::shop {

RECORD(CategoryLooks)
COMPONENT(CategoryLookView)

void CategoryLook::Fields(engine::Fields& f) {
  f("Title", Title);
  f("Note", Note);
  f("Picture", Picture);
  f("Ground", Ground);
}

void CategoryLookView::Fields(engine::Fields& f) {
  f("Looks", _looks);
  f("Title", _title);
  f("Note", _note);
  f("Picture", _picture);
  f("Ground", _ground);
}

void CategoryLookView::Show(ShopCategory category) {
  // _shown is empty at first, so the first call gets through whatever the category; a repeated one
  // ends here.
  if (std::exchange(_shown, category) == category) return;
  Owner().SetActive(_looks->Looks.contains(category));
  // A category without a look stops here, so at below finds its entry.
  if (!Owner().IsActive()) return;
  auto& look = _looks->Looks.at(category);
  _title->SetText(Localize(look.Title).ToString());
  if (_note) _note->SetText(Localize(look.Note).ToString());
  _picture->SetSprite(look.Picture);
  _ground->SetColor(look.Ground);
}

}  // namespace town::shop
