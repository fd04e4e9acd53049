/*
 * Declares the categories, sources and buttons that requests for the shop and its analytics are
 * made of, and the event that opens a category. The enums are also described to Boost, so a new
 * enumerator has to go into both lists.
 */
#pragma once

// How other features ask for the shop.
namespace town::shop {

enum class ShopCategory : uint8_t { None, Pinned, Tovnik, Entertainment, Profit, Glintra, Secrets, Districts };
// An enumerator left out here still compiles, but code that goes through the description won't
// find it.
BOOST_DESCRIBE_ENUM(ShopCategory, None, Pinned, Tovnik, Entertainment, Profit, Glintra, Secrets, Districts)

enum class ShopNavigationSource : uint8_t {
  // The first value, so a zeroed one is unknown too.
  Unknown,
  ShopDashboard,
  ShopCategory,
  GlintraPointsPayment,
  ShopCard,
  MainScreen,
  Missions,
  MapEditing
};
BOOST_DESCRIBE_ENUM(ShopNavigationSource, Unknown, ShopDashboard, ShopCategory, GlintraPointsPayment, ShopCard,
                    MainScreen, Missions, MapEditing)

enum class ShopButtonAnalyticsId : uint8_t {
  Unknown,
  ShopCategoryMore,
  ShopCategoryTile,
  ShopCategoryArrowNext,
  ShopCategoryArrowPrevious,
  ShopEarnCurrency,
  ShopBuy,
  ShopPlace,
  MapEditingNoPlace,
  ShopToDistrict
};
BOOST_DESCRIBE_ENUM(ShopButtonAnalyticsId, Unknown, ShopCategoryMore, ShopCategoryTile, ShopCategoryArrowNext,
                    ShopCategoryArrowPrevious, ShopEarnCurrency, ShopBuy, ShopPlace, MapEditingNoPlace, ShopToDistrict)

struct ShopCategoryOpenEvent {
  // The defaults stand for nothing chosen, so a caller sets just what it knows.
  ShopCategory Category = ShopCategory::None;
  // Shows this category alone.
  bool AsSingle = false;
  ShopButtonAnalyticsId ButtonId = ShopButtonAnalyticsId::Unknown;
  ShopNavigationSource NavigatedFrom = ShopNavigationSource::Unknown;
};

}  // namespace town::shop
