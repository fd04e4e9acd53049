#pragma once

#include "engine/base/Runtime.h"
#include "engine/data/FieldTypes.h"

namespace engine {

// An asset that was asked for doesn't exist.
class MissingAsset : public BadData {
 public:
  using BadData::BadData;
};

// What is loaded by key and shared by all who use it: textures, sprites, fonts, templates, records of settings. A type
// becomes one with a line `ASSET(...)` or `RECORD(...)` in its .cpp file (see Register.h).
class Assets final : public Module {
 public:
  Assets();
  ~Assets() override;

  // Throws `MissingAsset` when there is none with this key, and other failures when it is broken. `SceneObject` gives a
  // template, and a type of component that component of it.
  template <class T>
  Ref<T> Load(std::string_view key) {
    return Load(TypeOfField<Ref<T>>.GetTarget(), key).template As<T>();
  }

  // Nothing when there is none.
  template <class T>
  Ref<T> Find(std::string_view key) {
    return Find(TypeOfField<Ref<T>>.GetTarget(), key).template As<T>();
  }

  Ref<Object> Load(const Target& target, std::string_view key);
  Ref<Object> Find(const Target& target, std::string_view key);

  // The file with this path in a catalog or below one of the folders; nothing when there is none. That of a catalog
  // must have been downloaded, which `AssetLoader` and `SceneLoader` see to.
  std::optional<std::filesystem::path> FindFile(std::string_view path) const;
  // Adds a folder like `assets/`, whose files go before those that are there already.
  void AddFolder(std::filesystem::path folder) { _folders.push_back(std::move(folder)); }

  // Has what goes by this key read anew when it is next asked for. Who has the old one keeps it.
  void Forget(std::string_view key);

  // Forgets what nobody else refers to; a template stays also for the sake of one of its parts. Records stay, since the
  // game changes some of them.
  void UnloadUnused();

 private:
  std::vector<std::filesystem::path> _folders;
  std::vector<std::pair<const Target*, std::string_view>> _loading;
  std::unordered_map<const Target*, std::map<std::string, Ref<Object>, std::less<>>> _loaded;
  // Forgotten, but perhaps still in use.
  std::vector<Ref<Object>> _outdated;
};

}  // namespace engine
