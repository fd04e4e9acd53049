#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/math/Color.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine

namespace tools::widgets {

// What the lists of the gallery show: things for a town, by kind.
struct Catalog final : Object {
  struct Thing {
    Ref<Sprite> Picture;
    Color Ground;
    std::string Name, Note;

    void Fields(engine::Fields& f);
  };

  struct Section {
    std::string Title;
    std::vector<Thing> Things;

    void Fields(engine::Fields& f);
  };

  std::vector<Section> Sections;

  void Fields(engine::Fields& f) { f("Sections", Sections); }
};

// Shows one thing in the selected language. What its template leaves out isn't shown.
class ThingCellView : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void RefreshCellView() override;

  void Show(const Catalog::Thing& thing);
  const Ref<Image>& Picture() const { return _picture; }

 private:
  Ref<Image> _picture, _ground;
  Ref<Text> _name, _note;
  Catalog::Thing _thing;
};

// The words of a `{@key}` in the selected language, put into a text.
void ShowWords(const Ref<Text>& text, const std::string& words);

// Tells at once, and then whenever another language is selected, for as long as that part lasts.
Observable<> LanguageOf(const Ref<Component>& part);
// Refresh a view, or those of a list, when another language is selected.
void FollowLanguage(const Ref<ListCellView>& view);
void FollowLanguage(const Ref<ListScroller>& list);

}  // namespace tools::widgets
