/*
 * Loads a text asset by its key, trying the extensions in their order so that the first file found
 * wins, and gives an empty Ref without one.
 */
#include "engine/data/TextAsset.h"

#include "engine/data/Assets.h"
#include "engine/data/Register.h"
#include "engine/files/File.h"

namespace engine {

namespace {

Ref<TextAsset> LoadTextAsset(std::string_view key) {
  for (auto extension : {".json", ".txt", ".bank"}) {
    auto file = The<Assets>().FindFile(fmt::format("{}{}", key, extension));
    if (file) return New<TextAsset>(file->stem(), ReadFile(*file));
  }
  return {};
}

}  // namespace

ASSET(TextAsset, LoadTextAsset)

}  // namespace engine
