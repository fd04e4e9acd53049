#pragma once

#include "engine/assets/CatalogManifest.h"
#include "engine/tasks/Task.h"

namespace engine {

// One file of a catalog and its copy on the device. The copy counts only once its hash has been checked in this run.
class CatalogFile final : public Object {
 public:
  CatalogFile(CatalogManifest::File listed, std::filesystem::path place)
      : _listed(std::move(listed)), _place(std::move(place)) {}

  // Of all files together.
  static void SetMostDownloadsAtOnce(int most);

  const CatalogManifest::File& Listed() const { return _listed; }
  const std::filesystem::path& Place() const { return _place; }

  bool IsAtHand() const { return _isChecked && std::filesystem::exists(_place); }
  // In bytes, of `Listed().Size`.
  int64_t Received() const { return _isChecked ? _listed.Size : std::min(_received, _listed.Size); }

  // Ends when it is at hand. All who ask meanwhile share one download; after a failure the next one tries again.
  Task<> Fetch(std::string url);

 private:
  Task<> CheckOrDownload(std::string url);
  Task<std::string> DownloadInTurn(std::string url);

  const CatalogManifest::File _listed;
  const std::filesystem::path _place;
  Task<> _fetching;
  int64_t _received = 0;
  bool _isChecked = false;
};

}  // namespace engine
