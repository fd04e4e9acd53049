/*
 * Reads the list of fonts, loads their files and links them to each other, then answers look-ups
 * by name, also for assets of type Font. Links are names in the file and become references after
 * loading, so the order of the list doesn't matter.
 */
#include "engine/text/Fonts.h"

#include "engine/assets/DataFile.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace engine {

namespace {

struct FontEntry {
  std::string File;
  std::string Bolder;

  void Fields(engine::Fields& f) {
    f("file", File);
    f("bolder", Bolder);
  }
};

struct FontList {
  std::string Folder;
  std::string Default;
  tsl::ordered_map<std::string, FontEntry> Fonts;
  std::vector<std::string> Helpers;

  void Fields(engine::Fields& f) {
    f("folder", Folder);
    f("default", Default);
    f("fonts", Fonts);
    f("helpers", Helpers);
  }
};

Ref<Font> LoadFont(std::string_view name) { return The<Fonts>().Find(name); }

}  // namespace

ASSET(Font, LoadFont)

Fonts::Fonts() {
  FontList list;
  if (auto file = DataFile::Find("looks/fonts"))
    DataFileReader(file->Path).Read(&list, TellFields<FontList>, file->Data);
  for (auto& [name, entry] : list.Fonts) {
    // A font that fails to load is logged and left out; the others go on.
    try {
      _fonts.push_back(New<Font>(name, std::filesystem::path(list.Folder) / entry.File));
    } catch (const Failure& failure) {
      Log::Error("{}", failure.what());
    }
  }

  for (auto& font : _fonts) {
    font->Bolder = Find(list.Fonts.at(font->Name()).Bolder);
    // Helpers get no helpers themselves, so none of them refers to itself or to another in a
    // circle.
    if (std::ranges::count(list.Helpers, font->Name())) continue;
    for (auto& helper : list.Helpers) {
      if (auto found = Find(helper)) font->Helpers.push_back(found);
    }
  }
  _default = Find(list.Default);
  // Without a list no font is loaded, and it ends here too.
  if (!_default) throw Failure(fmt::format("The usual font '{}' is missing", list.Default));
}

Ref<Font> Fonts::Find(std::string_view name) const {
  auto named = std::ranges::find_if(_fonts, [name](auto& font) { return font->Name() == name; });
  return named == _fonts.end() ? Ref<Font>() : *named;
}

}  // namespace engine
