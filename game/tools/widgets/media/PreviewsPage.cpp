/*
 * Leafs through a folder of made pictures and videos by their keys. OnStart adds the folder and
 * the loader before the first ShowNext, which already asks for assets. The page number only grows,
 * and each list wraps around on its own, so they may differ in length.
 */
#include "game/tools/widgets/media/PreviewsPage.h"

#include "engine/assets/Assets.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Register.h"
#include "game/legacy/content/AssetPreviewLoader.h"
#include "game/legacy/content/AssetVideoView.h"
#include "game/legacy/content/ResourcesEntity.h"
#include "game/tools/widgets/media/MadeFiles.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(PreviewsPage)

void PreviewsPage::Fields(engine::Fields& f) {
  f("Previews", Previews);
  f("Video", Video);
  f("Next", Next);
}

void PreviewsPage::OnStart() {
  const std::filesystem::path catalog = "catalogs/main";
  The<Assets>().AddFolder(MadeFolder() / catalog);
  AddTo(this, New<legacy::ResourcesEntity>({.Loader = AddTo(this, New<content::KeyedAssetLoader>())}));
  // The file "mill.png" becomes the key "buildings/mill".
  for (auto& file : MadeFiles(catalog / "previews", ".png")) _buildings.push_back("buildings/" + file.stem().native());
  for (auto& file : MadeFiles(catalog / "video", ".mp4")) _videos.push_back(file.stem());
  // ShowNext divides by the size of both lists, so with one of them empty the button stays without
  // effect.
  if (_buildings.empty() || _videos.empty()) return;
  AddTo(this, Next->Clicked().Subscribe([this] { ShowNext(); }));
  ShowNext();
}

void PreviewsPage::ShowNext() {
  for (size_t i = 0; i < Previews.size(); ++i) {
    // With 4 previews and 6 buildings, page 1 shows the buildings 4, 5, 0 and 1.
    Previews[i]->RequestSprite(_buildings[(_page * Previews.size() + i) % _buildings.size()]);
  }
  Video->AssetKey = _videos[_page % _videos.size()];
  Video->ShowVideo(Video->DefaultFadeTime, true);
  ++_page;
}

}  // namespace tools::widgets
