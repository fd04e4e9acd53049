#pragma once

namespace content {

// Tells scenes where their catalogs lie.
class ICatalogCollection {
 public:
  virtual ~ICatalogCollection() = default;

  // Takes one of `CatalogNames`. Throws `std::out_of_range` when it doesn't have that catalog.
  virtual std::string GetCatalogUrl(std::string_view catalogName) const = 0;
};

}  // namespace content
