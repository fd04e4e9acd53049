#include "game/tools/widgets/PageList.h"

#include "engine/assets/Assets.h"
#include "engine/assets/DataFile.h"
#include "engine/assets/SceneLoader.h"
#include "engine/canvas/Image.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/tools/widgets/WidgetPage.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(PageCardView)
COMPONENT(PageList)

void PageCardView::Fields(engine::Fields& f) {
  f("Picture", Picture);
  f("Title", Title);
  f("Button", Button);
}

void PageList::OnAwake() {
  std::set<std::string> pages;
  for (auto& file : std::filesystem::directory_iterator(GameFolder() / "assets/scenes/widgets")) {
    pages.insert(file.path().stem());
  }
  for (auto& page : pages) AddCard(page);
}

void PageList::AddCard(const std::string& page) {
  std::string scene = fmt::format("widgets/{}", page);
  auto card = Instantiate(Card, &GetRect());
  card->Title->SetText(TitleOf(page));
  card->Picture->SetSprite(
      The<Assets>().Load<Sprite>(DataFile::Find("scenes/" + scene)->Data.value("picture", "puzzle")));
  AddTo(this, card->Button->Clicked().Subscribe([scene] { The<SceneLoader>().Load(scene); }));
}

}  // namespace tools::widgets
