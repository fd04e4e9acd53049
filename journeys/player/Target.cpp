/*
 * Finds the scene objects that a journey names by path or by text, and tells paths and texts back.
 * FindAll picks candidates by their name or words, then IsWithin checks the names above them.
 */
#include "journeys/player/Target.h"

#include <re2/re2.h>

#include "engine/scene/World.h"
#include "engine/text/Text.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace journeys {

namespace {

// The names must be met in their order on the way up, with any others between them.
bool IsWithin(const Transform* place, std::string_view path) {
  for (; place && !path.empty(); place = place->Parent()) {
    // Without a slash, npos + 1 is 0 and the whole path is the name. For "Hud/Shop" under
    // Hud/Panel/Shop, "Shop" is met first, Panel is passed over, and "Hud" leaves the path empty.
    size_t slash = path.rfind('/');
    if (place->Owner().Name() != path.substr(slash + 1)) continue;
    path = slash == path.npos ? "" : path.substr(0, slash);
  }
  return path.empty();
}

}  // namespace

Target Text(std::string words) {
  Target target("");
  target._words = std::move(words);
  return target;
}

Target Target::In(const std::string& path) const {
  Target inner = *this;
  // The new path goes in front, so `Text("Bakery").In("Shop").In("Hud")` looks within "Hud/Shop".
  inner._path = _path.empty() ? path : path + "/" + _path;
  return inner;
}

std::vector<Ref<SceneObject>> Target::FindAll() const {
  std::string_view name = std::string_view(_path).substr(_path.rfind('/') + 1);
  std::vector<Ref<SceneObject>> found;
  for (auto& place : The<World>().FindAll<Transform>()) {
    SceneObject& object = place->Owner();
    // The name must be tested here, as IsWithin alone would also accept whatever lies below the
    // target.
    bool isMeant = _words ? WordsOf(object) == _words : object.Name() == name;
    if (isMeant && IsWithin(place.Get(), _path)) found.push_back(&object);
  }
  return found;
}

std::string Target::Describe() const {
  if (!_words) return _path;
  return fmt::format("the text \"{}\"{}{}", *_words, _path.empty() ? "" : " in ", _path);
}

std::string PathOf(const SceneObject& object) {
  auto* parent = object.GetTransform().Parent();
  return parent ? PathOf(parent->Owner()) + "/" + object.Name() : object.Name();
}

std::optional<std::string> WordsOf(const SceneObject& object) {
  // Its digits are texts of their own, and can't be read while they roll.
  if (auto counter = object.GetComponent<ui::quor::DynamicTextView>()) {
    return counter->IsPlayingAnimation() ? "" : counter->GetText();
  }
  auto text = object.GetComponent<engine::Text>();
  if (!text || !text->IsRunning()) return {};
  // "<b>Bakery</b>" becomes "Bakery", while "<3" stays, as a tag has to begin with a small letter.
  static const re2::RE2 tag("</?[a-z][^<>]*>");
  std::string words = text->ShownText();
  re2::RE2::GlobalReplace(&words, tag, "");
  return words;
}

}  // namespace journeys
