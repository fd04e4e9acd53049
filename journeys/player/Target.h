#pragma once

namespace journeys {

// Something on the screen, as a journey names it: by the names of scene objects, or by what it says.
//
//     "Hud/Shop"                   an object "Shop" somewhere below an object "Hud"
//     Text("Bakery")               a text that reads so, whatever its tags
//     Text("Bakery").In("Shop")    such a text below an object "Shop"
class Target {
 public:
  Target(const char* path) : _path(path) {}
  Target(std::string path) : _path(std::move(path)) {}

  Target In(const std::string& path) const;

  // Among the active objects of all scenes.
  std::vector<Ref<SceneObject>> FindAll() const;
  std::string Describe() const;

 private:
  friend Target Text(std::string words);

  std::string _path;
  std::optional<std::string> _words;
};

Target Text(std::string words);

// "Host/Error/Sheet/Button"
std::string PathOf(const SceneObject& object);
// What the object's own text or counter reads, without tags; nothing when it has none.
std::optional<std::string> WordsOf(const SceneObject& object);

}  // namespace journeys
