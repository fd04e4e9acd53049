#pragma once

#include "engine/assets/CatalogManifest.h"
#include "engine/test/FakeTransport.h"

namespace engine {

// A catalog on the content server of a test.
//
//     ServedCatalog shop("shop");
//     shop.Put("prices.json", "{}");
//     loader->LoadCatalog(shop.Publish(*servers));
class ServedCatalog {
 public:
  explicit ServedCatalog(std::string id) : _manifest{.Id = std::move(id)} {}

  void Put(const std::string& path, std::string bytes, std::vector<std::string> needs = {});
  // Serves it as it is now, and tells the address of that version.
  std::string Publish(FakeTransport& servers) const;

 private:
  CatalogManifest _manifest;
  std::map<std::string, std::string> _files;
};

}  // namespace engine
