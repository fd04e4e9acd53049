#pragma once

#include "engine/data/Fields.h"

namespace legacy {

struct NYAssetKeyModificationParameters {
  // The models of people as they are dressed for the new year.
  std::vector<std::string> FemaleNyAssets, MaleNYAssets;
  // The ids of products that stay as they are.
  std::vector<std::string> IgnoreNYAssets;

  void Fields(engine::Fields& f);
};

// Dresses people for the new year. Whoever has the same model wears the same, each time.
class NYAssetKeyModification {
 public:
  explicit NYAssetKeyModification(NYAssetKeyModificationParameters parameters) : _parameters(std::move(parameters)) {}

  // The model in place of this one.
  std::string Modify(const std::string& assetKey, std::string_view businessId) const;

 private:
  const NYAssetKeyModificationParameters _parameters;
};

}  // namespace legacy
