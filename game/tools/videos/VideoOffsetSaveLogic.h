#pragma once

#include "engine/streams/Observable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/shop/ShopItemAppearanceData.h"

namespace tools {

// Keeps how each video lies on cards of each size, from one run to the next, and copies all of it in the form of the
// backend's rules.
class VideoOffsetSaveLogic final : public BaseDisposable {
 public:
  explicit VideoOffsetSaveLogic(const Observable<>& copyCurrentOffsetsToClipboard);

  // `Zero` where nobody has framed it yet.
  data::VideoOffsetData GetCachedOffset(const std::string& assetName, data::VideoOffsetType type) const;
  // A new video gets `Zero` for all other sizes.
  void CacheOffsetData(const std::string& assetName, data::VideoOffsetType type, const data::VideoOffsetData& offset);

 private:
  // By the names of the videos.
  using Offsets = std::map<std::string, std::map<data::VideoOffsetType, data::VideoOffsetData>>;

  static Offsets LoadData();
  void SaveData() const;
  std::string BuildJsonString() const;
  void OnDispose() override { SaveData(); }

  Offsets _offsets = LoadData();
};

}  // namespace tools
