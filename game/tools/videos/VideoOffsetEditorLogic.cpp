/*
 * Connects the controls, the previews and the stored framings. A chosen name starts a load, and
 * once the file is there, the views of the current size get it together with its stored framing.
 * An edit goes to the views and to the store at once. Another size shows its own preview and
 * framing, and loads the video again for its views.
 */
#include "game/tools/videos/VideoOffsetEditorLogic.h"

#include "engine/base/ParseNumber.h"
#include "engine/scene/SceneObject.h"
#include "game/content/UrlLoader.h"
#include "game/content/video/UrlVideoView.h"
#include "game/tools/videos/VideoOffsetEditorControls.h"
#include "game/tools/videos/VideoOffsetSaveLogic.h"

namespace tools {

using data::VideoOffsetData;
using data::VideoOffsetType;

namespace {

// What is no number counts as 0.
VideoOffsetData Parse(const VideoOffsetStrings& written) {
  auto number = [](const std::string& text) {
    float value = ParseNumber<float>(text).value_or(0);
    // An infinite or undefined value becomes 0 too, so that none reaches the views or the store.
    return std::isfinite(value) ? value : 0;
  };
  return {number(written.X), number(written.Y), number(written.Zoom)};
}

VideoOffsetStrings Write(const VideoOffsetData& offset) {
  auto text = [](float number) { return fmt::format("{}", number); };
  return {text(offset.OffsetX), text(offset.OffsetY), text(offset.Zoom)};
}

}  // namespace

void VideoOffsetEditorPreview::Fields(engine::Fields& f) {
  f("Root", Root);
  f("VideoViews", VideoViews);
}

VideoOffsetEditorLogic::VideoOffsetEditorLogic(Ctx ctx) : _ctx(std::move(ctx)), _loader(New<content::UrlLoader>()) {
  auto& controls = *_ctx.Controls;
  AddTo(this, controls.AssetNameChanged().Subscribe([this](const std::string& name) { SetupVideo(name); }));
  AddTo(this, controls.OffsetInputChanged().Subscribe([this](const VideoOffsetStrings& written) {
    auto offset = Parse(written);
    SetupOffset(offset);
    _ctx.Offsets->CacheOffsetData(_currentAssetName, _currentOffsetType, offset);
  }));
  AddTo(this, controls.OffsetTypeChanged().Subscribe([this](const std::string& name) {
    auto type = ParseEnum<VideoOffsetType>(name, LetterCase::Exact);
    if (!type) return;
    SetupOffsetType(*type);
    // Whether the video can be shown or not: the next edit is one of this size.
    if (!_currentAssetName.empty()) ShowFraming();
    // A video on its way goes before the one shown, or the choice would be lost with the change of
    // size. With neither, the name is empty and nothing is loaded.
    SetupVideo(_nextAssetName.empty() ? _currentAssetName : _nextAssetName);
  }));
  SetupOffsetType(VideoOffsetType::small);
}

// Comes before any work on the views, which are picked by the current size.
void VideoOffsetEditorLogic::SetupOffsetType(VideoOffsetType type) {
  _currentOffsetType = type;
  for (auto& [size, preview] : _ctx.Previews) preview.Root->SetActive(size == type);
}

Task<> VideoOffsetEditorLogic::SetupVideo(std::string assetName) {
  if (!co_await TrySetupVideo(assetName)) co_return;
  // Changed only after a successful load, so edits made meanwhile still belong to the video
  // before.
  _currentAssetName = assetName;
  ShowFraming();
}

void VideoOffsetEditorLogic::ShowFraming() {
  auto offset = _ctx.Offsets->GetCachedOffset(_currentAssetName, _currentOffsetType);
  SetupOffset(offset);
  _ctx.Controls->HandleOffsetTypeChanged(Write(offset));
  // Stores even what was only looked at: a new video gets its entry here, and so is in the copied
  // text without an edit.
  _ctx.Offsets->CacheOffsetData(_currentAssetName, _currentOffsetType, offset);
}

Task<bool> VideoOffsetEditorLogic::TrySetupVideo(std::string assetName) {
  if (assetName.empty()) co_return false;
  // If one load gets 1 and the next gets 2, the first finds 2 when it comes back and leaves the
  // views alone.
  int load = ++_latestLoad;
  _nextAssetName = assetName;
  std::string path;
  try {
    path = co_await _loader->Load(fmt::format("{}/{}.mp4", _ctx.VideoLoadPath, assetName));
  } catch (const Failure&) {
    Log::Exception();
  }
  // Must come before the name is cleared, which by now may be that of a later load.
  if (load != _latestLoad || IsDisposed()) co_return false;
  _nextAssetName.clear();
  if (path.empty()) co_return false;
  for (auto& view : _ctx.Previews.at(_currentOffsetType).VideoViews) view->Refresh(path, false);
  co_return true;
}

void VideoOffsetEditorLogic::SetupOffset(const VideoOffsetData& offset) {
  for (auto& view : _ctx.Previews.at(_currentOffsetType).VideoViews) {
    view->SetZoom(offset.Zoom, {offset.OffsetX, offset.OffsetY, 0});
  }
}

}  // namespace tools
