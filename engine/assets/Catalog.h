#pragma once

#include "engine/base/Disposable.h"
#include "engine/tasks/Task.h"

namespace engine {

// Assets that don't come with the game. What lies at the address of a catalog is laid out like `assets/`, and can be
// loaded by the same keys until the catalog is disposed.
class Catalog final : public Object, public IDisposable {
 public:
  // The path of a folder, as seen from the folder of the game.
  explicit Catalog(std::string address) : _address(std::move(address)) {}

  // Ends when its assets can be loaded. Throws `MissingAsset` when there is no catalog.
  Task<> Load();
  void Dispose() override;

 private:
  std::string _address;
  // Empty while its assets can't be loaded.
  std::filesystem::path _folder;
};

}  // namespace engine
