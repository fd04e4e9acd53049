/*
 * Shows several neighbouring clips of a sorted list at once, and moves on by one clip with each
 * click.
 */
#include "game/tools/widgets/media/VideosPage.h"

#include "engine/scene/Register.h"
#include "game/content/video/UrlVideoView.h"
#include "game/content/video/VideoLoader.h"
#include "game/tools/widgets/media/MadeFiles.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(VideosPage)

void VideosPage::Fields(engine::Fields& f) {
  f("Views", Views);
  f("Next", Next);
}

void VideosPage::OnStart() {
  _clips = MadeFiles(std::filesystem::path("served") / content::VideoLoader::URLPath, ".mp4");
  // ShowNext divides by the number of clips.
  if (_clips.empty()) return;
  AddTo(this, Next->Clicked().Subscribe([this] { ShowNext(); }));
  ShowNext();
}

void VideosPage::ShowNext() {
  // With 3 views and 4 clips, the third call shows the clips 2, 3 and 0. If there are fewer clips
  // than views, some show twice.
  for (size_t i = 0; i < Views.size(); ++i) Views[i]->Refresh(_clips[(_first + i) % _clips.size()], true);
  ++_first;
}

}  // namespace tools::widgets
