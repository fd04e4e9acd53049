/*
 * Pins down the JSON text of the map's events, including its member order, by sending them to a
 * recorder and reading back the last report.
 */
#include "game/town/map/analytics/MapExtensions.h"

#include "game/analytics/test/RecordedAnalytics.h"
#include "game/data/map/MapItem.h"

namespace town::map {

using testing::EndsWith;

TEST(MapExtensions, OnlyDecorsTellTheirSizeAndDistrict) {
  auto reports = New<analytics::RecordedAnalytics>();
  auto meta = New<data::ImmovableMeta>();
  meta->Name = "Bakery";
  meta->Grid.SizeX = 2;
  meta->Grid.SizeY = 3;
  auto bakery = New<data::ImmovableMapItem>();
  bakery->Id = 7;
  bakery->Meta = meta;

  SendMapItemSellClicked(*reports, *bakery);
  // With no district and no refund set, both members are present but empty.
  EXPECT_EQ(reports->Last(), R"({"id":7,"shop_item_id":0,"name":"Bakery","type":"IMMOVABLE","service":"SHOWVIK",)"
                             R"("size":"2x3","region_id":"","price":""})");

  bakery->DistrictId = 4;
  SendMapShuffleComplete(*reports, *bakery, DecorPlace{4, {1, 2}}, DecorPlace{5, {0, 9}});
  // The delimiter x is needed because the coordinates contain a bracket followed by a quote, which
  // would end a plain raw string.
  EXPECT_THAT(reports->Last(), EndsWith(R"x("region_id":"4","from_region":"4","from_coord":"(1, 2)",)x"
                                        R"x("to_region":"5","to_coord":"(0, 9)"})x"));

  auto person = New<data::PersonMapItem>();
  person->Meta = New<data::PersonMeta>();
  person->Refund = data::GameCurrency{150, data::GameCurrencyType::COINS};
  SendMapItemSellConfirmed(*reports, *person);
  // The price directly after the service shows that a person has no size or region.
  EXPECT_THAT(reports->Last(), EndsWith(R"("type":"PERSON","service":"SHOWVIK","price":"COINS=150"})"));
}

}  // namespace town::map
