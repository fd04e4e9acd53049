/*
 * Picks a costume by the sum of the digits in a model's name, so equal names give equal costumes.
 */
#include "game/unused/legacy/NYAssetKeyModification.h"

namespace legacy {

void NYAssetKeyModificationParameters::Fields(engine::Fields& f) {
  f("FemaleNYAssets", FemaleNyAssets);
  f("MaleNYAssets", MaleNYAssets);
  f("IgnoreNYAssets", IgnoreNYAssets);
}

std::string NYAssetKeyModification::Modify(const std::string& assetKey, std::string_view businessId) const {
  if (std::ranges::count(_parameters.IgnoreNYAssets, businessId) > 0) return assetKey;
  size_t sum = 0;
  for (char letter : assetKey) sum += letter >= '0' && letter <= '9' ? size_t(letter - '0') : 0;
  // Looks for "female", since "male" is part of both words.
  auto& dressed = assetKey.find("female") != assetKey.npos ? _parameters.FemaleNyAssets : _parameters.MaleNYAssets;
  // An empty list is caught first, as its size minus one would wrap round.
  return dressed.empty() ? assetKey : dressed[std::min(sum, dressed.size() - 1)];
}

}  // namespace legacy
