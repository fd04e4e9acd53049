/*
 * Describes the gallery's things and shows them in list cells in the selected language. A cell
 * keeps the thing it shows, so a change of language only has to refresh it. The helpers at the end
 * bind such refreshing to the life of a view or a list.
 */
#include "game/tools/widgets/Catalog.h"

#include "engine/base/WeakRef.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/streams/Timers.h"
#include "engine/text/StringTables.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"

namespace tools::widgets {

RECORD(Catalog)
COMPONENT(ThingCellView)

void Catalog::Thing::Fields(engine::Fields& f) {
  f("Picture", Picture);
  f("Ground", Ground);
  f("Name", Name);
  f("Note", Note);
}

void Catalog::Section::Fields(engine::Fields& f) {
  f("Title", Title);
  f("Things", Things);
}

void ThingCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Picture", _picture);
  f("Ground", _ground);
  f("Name", _name);
  f("Note", _note);
}

void ThingCellView::Show(const Catalog::Thing& thing) {
  // Kept because `RefreshCellView` runs again later, without being given the thing.
  _thing = thing;
  _picture->SetSprite(thing.Picture);
  _ground->SetColor(thing.Ground);
  RefreshCellView();
}

void ThingCellView::RefreshCellView() {
  // A template may lack the name or the note, but it must have the picture and the ground, which
  // `Show` uses unasked.
  if (_name) ShowWords(_name, _thing.Name);
  if (_note) ShowWords(_note, _thing.Note);
}

void ShowWords(const Ref<Text>& text, const std::string& words) { text->SetText(Localize(words).ToString()); }

Observable<> LanguageOf(const Ref<Component>& part) {
  return EveryValueChanged(part, [](auto&) { return The<StringTables>().Locale(); });
}

void FollowLanguage(const Ref<ListCellView>& view) {
  // The view owns this subscription, so a strong reference in the callback would make a cycle and
  // keep the view alive.
  AddTo(view, LanguageOf(view).Subscribe([view = WeakRef(view)] { view->RefreshCellView(); }));
}

void FollowLanguage(const Ref<ListScroller>& list) {
  AddTo(list, LanguageOf(list).Subscribe([list = WeakRef(list)] { list->RefreshActiveCellViews(); }));
}

}  // namespace tools::widgets
