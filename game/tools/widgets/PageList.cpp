/*
 * Builds the gallery's menu from the scene files in a folder, so a new page needs no entry here.
 * OnAwake reads the group and picture of each file and makes the cards, and OnStart then scrolls
 * to the remembered place. A click stores that place in a module and loads the page's scene.
 */
#include "game/tools/widgets/PageList.h"

#include "engine/assets/Assets.h"
#include "engine/assets/DataFile.h"
#include "engine/assets/SceneLoader.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/ScrollRect.h"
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

namespace {

// How far the list was scrolled, from 1 at its top, when a page was opened. Who comes back from there finds it so.
struct ListPlace final : Module {
  float Height = 1;
};

}  // namespace

void PageList::Fields(engine::Fields& f) {
  f("Heading", Heading);
  f("Grid", Grid);
  f("Card", Card);
  f("Scroll", Scroll);
}

void PageList::OnAwake() {
  // A directory comes in no particular order. The maps sort groups by name, and pages by name
  // within them.
  std::map<std::string, std::map<std::string, std::string>> picturesByGroup;
  for (auto& file : std::filesystem::directory_iterator(GameFolder() / "assets/scenes/widgets")) {
    // The name without its extension serves to find the data, to make the title and to load the
    // scene.
    std::string page = file.path().stem();
    Json data = DataFile::Find("scenes/widgets/" + page)->Data;
    picturesByGroup[data.value("group", "Other")][page] = data.value("picture", "puzzle");
  }
  for (auto& [group, pictures] : picturesByGroup) {
    Instantiate(Heading, &GetRect())->SetText(group);
    auto grid = Instantiate(Grid, &GetRect());
    for (auto& [page, picture] : pictures) AddCard(page, picture, *grid);
  }
}

// Waits for OnStart because the cards that give the list its height are made in OnAwake.
void PageList::OnStart() { Scroll->SetNormalizedPosition(The<ListPlace>().Height, AxisY); }

void PageList::AddCard(const std::string& page, const std::string& picture, RectTransform& grid) {
  auto card = Instantiate(Card, &grid);
  card->Title->SetText(TitleOf(page));
  card->Picture->SetSprite(The<Assets>().Load<Sprite>(picture));
  // The page is captured by value, since the map that holds the string is gone when a click comes.
  AddTo(this, card->Button->Clicked().Subscribe([this, page] {
    The<ListPlace>().Height = Scroll->NormalizedPosition(AxisY);
    The<SceneLoader>().Load("widgets/" + page);
  }));
}

}  // namespace tools::widgets
