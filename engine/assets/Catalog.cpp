#include "engine/assets/Catalog.h"

#include "engine/assets/Assets.h"
#include "engine/files/GameFolder.h"

namespace engine {

Task<> Catalog::Load() {
  auto folder = GameFolder() / _address;
  if (_address.empty() || !std::filesystem::is_directory(folder)) {
    throw MissingAsset(fmt::format("there is no catalog at '{}'", _address));
  }
  The<Assets>().AddFolder(folder);
  _folder = std::move(folder);
  co_return;
}

void Catalog::Dispose() {
  if (!_folder.empty()) The<Assets>().RemoveFolder(std::exchange(_folder, {}));
}

}  // namespace engine
