/*
 * Builds the editor when its scene starts: first the store of framings, then the logic that needs
 * it, and last the list of videos, from a catalog on the content server. The editor can be used
 * while the catalog is still on its way.
 */
#include "game/tools/videos/VideoOffsetEditorRoot.h"

#include "engine/data/Records.h"
#include "engine/net/ContentServer.h"
#include "engine/net/Download.h"
#include "engine/scene/Register.h"
#include "game/tools/videos/VideoOffsetEditorControls.h"
#include "game/tools/videos/VideoOffsetSaveLogic.h"

namespace tools {

COMPONENT(VideoOffsetEditorRoot)

namespace {

// Empty when it can't be had or read: names can be written, too.
Task<std::vector<std::string>> LoadVideoCatalog(std::string url) {
  std::vector<std::string> names;
  try {
    // The catalog lists videos by folder: {"buildings": ["rocket"]} becomes "buildings/rocket". It
    // is read as a whole before the first name is added, so a broken one gives no names at all.
    auto catalog = FromJsonText<std::map<std::string, std::vector<std::string>>>(co_await Download(url));
    for (auto& [folder, videos] : catalog) {
      for (auto& video : videos) names.push_back(fmt::format("{}/{}", folder, video));
    }
    Log::Info("[VideoOffsetEditorRoot] loaded video catalog");
  } catch (const Failure&) {
    Log::Exception();
  }
  co_return names;
}

}  // namespace

void VideoOffsetEditorRoot::Fields(engine::Fields& f) {
  f("LoadPath", _loadPath);
  f("CatalogPath", _catalogPath);
  f("Controls", _controls);
  f("Previews", _previews);
}

Task<> VideoOffsetEditorRoot::Initialize() {
  auto& server = The<ContentServer>();
  // It belongs to this component, and writes the framings when it is disposed of.
  auto offsets = AddTo(this, New<VideoOffsetSaveLogic>(_controls->CopyClicked()));
  AddTo(this, New<VideoOffsetEditorLogic>({.VideoLoadPath = server.UrlOf(_loadPath),
                                           .Controls = _controls,
                                           .Previews = _previews,
                                           .Offsets = offsets}));
  // As in tests, where there are no videos to list.
  if (server.Address().empty()) co_return;
  auto names = co_await LoadVideoCatalog(server.UrlOf(_catalogPath));
  // The component may have been destroyed during the download.
  if (!IsDestroyed()) _controls->SetupVideoCatalog(std::move(names));
}

}  // namespace tools
