/*
 * Loads the whole text of a file under a key without extension, and gives an empty `Ref` when
 * there is no such file.
 */
#include "engine/assets/TextAsset.h"

#include "engine/assets/Assets.h"
#include "engine/files/File.h"
#include "engine/scene/Register.h"

namespace engine {

namespace {

Ref<TextAsset> LoadTextAsset(std::string_view key) {
  // The order decides when several exist: ".json" comes before ".txt".
  for (auto extension : {".json", ".txt", ".bank"}) {
    auto file = The<Assets>().FindFile(fmt::format("{}{}", key, extension));
    if (file) return New<TextAsset>(file->stem(), ReadFile(*file));
  }
  return {};
}

}  // namespace

ASSET(TextAsset, LoadTextAsset)

}  // namespace engine
