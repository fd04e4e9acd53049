/*
 * Applies one season's template to the parts of a menu: sprites loaded by key, colours, and texts
 * in the player's language. The parts are lists bound as fields, and `Show` goes through each of
 * them, so an empty one is simply passed over.
 */
#include "game/legacy/seasons/screens/SeasonLookView.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/legacy/seasons/screens/SeasonalEventsTemplates.h"

namespace legacy {

COMPONENT(SeasonLookView)

namespace {

constexpr Color Dark{0.16f, 0.19f, 0.32f};
constexpr float EdgeDarkness = 0.25f;

void SetColor(const std::vector<Ref<Graphic>>& graphics, Color color) {
  for (auto& graphic : graphics) graphic->SetColor(color);
}

void SetPicture(const std::vector<Ref<Image>>& images, const std::string& key) {
  // Spares loading a sprite that nothing would show.
  if (images.empty()) return;
  auto sprite = The<Assets>().Load<Sprite>(key);
  for (auto& image : images) image->SetSprite(sprite);
}

}  // namespace

void SeasonLookView::Word::Fields(engine::Fields& f) {
  f("Text", Text);
  f("Name", Name);
}

void SeasonLookView::Fields(engine::Fields& f) {
  f("Pictures", _pictures);
  f("Icons", _icons);
  f("Grounds", _grounds);
  f("Tinted", _tinted);
  f("Edges", _edges);
  f("Words", _words);
}

void SeasonLookView::Show(const SeasonalEventTemplate& season) const {
  SetPicture(_pictures, season.Picture);
  SetPicture(_icons, season.Icon);
  SetColor(_grounds, season.Ground);
  SetColor(_tinted, season.Tint);
  // The edges have no colour of their own in the template: theirs follows from the tint, mixed
  // with `Dark`.
  SetColor(_edges, Mix(season.Tint, Dark, EdgeDarkness));
  for (auto& word : _words) word.Text->SetText(season.TextOf(word.Name));
}

}  // namespace legacy
