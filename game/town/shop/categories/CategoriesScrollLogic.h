#pragma once

#include "game/town/shop/ShopScreenCtx.h"
#include "game/town/shop/categories/CategoriesConfig.h"

namespace engine {
class ListCellView;
}

namespace town::shop {

class CategoryCardsLogic;
class FilterRowsLogic;
class NavigationLogic;

// What stays where it is on the screen when the list is made anew. With nothing, it goes back to its start.
enum class CategoriesScrollSave { None, Header, Navigation };

// Makes the rows of the current category, and fills each when it comes into sight.
class CategoriesScrollLogic final : public BaseDisposable {
 public:
  struct Ctx {
    ShopScreenCtx Shop;
    Ref<CategoriesConfig> Config;
    Ref<ShelfUiView> View;
    Ref<CategoryCardsLogic> Cards;
    Ref<FilterRowsLogic> Filters;
    Ref<NavigationLogic> Navigation;
    Ref<ReadOnlyProperty<MetaFilterSort>> FilterSort;
    std::function<void()> Retry;
  };

  struct Options {
    // It has no row that leads to other categories.
    bool IsSingle = false;
    // A notice then takes the place of blank cards.
    bool HasFetchFailed = false;
  };

  explicit CategoriesScrollLogic(Ctx ctx);

  void ShowOrRefresh(CategoriesScrollSave save, Options options);
  // Gives up all views, and remembers where the list stood.
  void ClearData();

 private:
  // Which cards a row shows, if any.
  struct Row {
    Ref<BaseCellUiView> Template;
    bool IsObtained = false;
    size_t FirstCard = 0;
  };

  void AddRows(Options options);
  void AddCardRows(bool isObtained);
  Ref<BaseCellUiView> ChooseNotice(bool isCategoryEmpty) const;
  float Length() const;
  void SetupCell(const Ref<ListCellView>& cell);
  void SetupCards(GridCellUiView& view);

  Ctx _ctx;
  std::vector<Row> _rows;
  std::vector<CardData> _offered, _obtained;
  // Tells the category and the choices that the rows were made for. It serves every card, and keeps the room for its
  // texts.
  ShopCardCtx _card;
  float _navigationPosition = 0;
  std::optional<float> _positionBeforeClearing;
};

}  // namespace town::shop
