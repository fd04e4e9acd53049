/*
 * Holds the framings in a map by video and size, which is read from the preferences at the start
 * and written back on a pause and at the end. In between, edits are in memory only. The same JSON
 * text is stored and copied.
 */
#include "game/tools/videos/VideoOffsetSaveLogic.h"

#include "engine/data/Records.h"
#include "engine/device/Machine.h"
#include "engine/files/Preferences.h"
#include "engine/host/Application.h"

namespace tools {

using data::VideoOffsetData;
using data::VideoOffsetType;

namespace {

constexpr auto PrefsKey = "VideoOffsets";

}  // namespace

VideoOffsetSaveLogic::VideoOffsetSaveLogic(const Observable<>& copyCurrentOffsetsToClipboard) {
  AddTo(this, copyCurrentOffsetsToClipboard.Subscribe([this] { The<Machine>().SetClipboard(BuildJsonString()); }));
  AddTo(this, The<Application>().PauseChanged().Subscribe([this](bool isPaused) {
    if (isPaused) SaveData();
  }));
}

VideoOffsetSaveLogic::Offsets VideoOffsetSaveLogic::LoadData() {
  return FromJsonText<Offsets>(The<Preferences>().Text(PrefsKey));
}

void VideoOffsetSaveLogic::SaveData() const { The<Preferences>().Set(PrefsKey, BuildJsonString()); }

std::string VideoOffsetSaveLogic::BuildJsonString() const {
  constexpr int Indent = 2;
  return ToJson(_offsets).dump(Indent);
}

// Only looks and adds no entry, so a question alone changes nothing in what is saved.
VideoOffsetData VideoOffsetSaveLogic::GetCachedOffset(const std::string& assetName, VideoOffsetType type) const {
  auto sizes = _offsets.find(assetName);
  if (sizes == _offsets.end()) return VideoOffsetData::Zero;
  auto offset = sizes->second.find(type);
  return offset == sizes->second.end() ? VideoOffsetData::Zero : offset->second;
}

void VideoOffsetSaveLogic::CacheOffsetData(const std::string& assetName, VideoOffsetType type,
                                           const VideoOffsetData& offset) {
  auto [sizes, isNew] = _offsets.try_emplace(assetName);
  // Only a new name is filled up. A stored video that has just the large size keeps its entry and
  // gains sizes one by one.
  if (isNew) {
    for (auto& member : EnumMembers<VideoOffsetType>()) {
      sizes->second[VideoOffsetType(member.Value)] = VideoOffsetData::Zero;
    }
  }
  // Must follow the filling, which would otherwise put `Zero` over it.
  sizes->second[type] = offset;
}

}  // namespace tools
