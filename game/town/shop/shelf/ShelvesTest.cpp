/*
 * Tests the shop's dashboard, category grid, detail carousel, video cards, row patterns and
 * filters, mostly on real sheets. The fixture ties them to a backend that holds a call until
 * Answer releases it, so a test decides when data arrives and whether it fails. Cards are filled
 * through a function that notes their ids in Filled, while clicks and opened categories go to
 * Clicks and Opened. Show, Answer, Tap and Press clear Filled before they let the game run on, so
 * an expectation sees the cards of the latest step.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/Allocations.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/network/json/JsonClient.h"
#include "game/town/resources/UserResourcesLogic.h"
#include "game/town/shop/cards/CardVideoUIView.h"
#include "game/town/shop/categories/CategoriesDataLogic.h"
#include "game/town/shop/categories/CategoriesEntity.h"
#include "game/town/shop/categories/CellUiViews.h"
#include "game/town/shop/categories/GridPattern.h"
#include "game/town/shop/dashboard/DashboardEntity.h"
#include "game/town/shop/detail/DetailEntity.h"
#include "game/town/shop/filters/CardFilters.h"
#include "game/town/shop/shelf/ShelfUiView.h"
#include "game/town/ui/test/TestUi.h"

namespace town::shop {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

Json Item(int id, int price, std::string_view changes = "{}") {
  Json item = ParseJson(R"({"status": "OPENED", "labels": ["small"], "currencyPrice": {"type": "COINS"},
      "meta": {"type": "IMMOVABLE", "name": "Bakery", "assetKey": "bakery", "partnerCategory": "GLINTRA"}})");
  item["id"] = id;
  item["currencyPrice"]["value"] = price;
  // The patch merges objects key by key: a new partnerCategory in meta leaves the name Bakery as
  // it was. An array such as tags is replaced as a whole.
  item.merge_patch(ParseJson(changes));
  return item;
}

Json Items(int count) {
  Json items = Json::array();
  for (int id = 1; id <= count; ++id) items.push_back(Item(id, 100));
  return items;
}

Json Section(std::string category, Json items) { return {{"category", category}, {"shopItems", items}}; }

// Answers when it is told to.
class SlowBackend final : public Object, public network::IHttpClient {
 public:
  // The call is kept with the source of its task, which stays open until Answer completes it.
  network::ResponseTask SendAsync(network::HttpCall call) override {
    return _calls.emplace_back(call.Path, Source(Completion::Certain)).second.GetTask();
  }

  int Waiting(std::string_view path) const {
    // The end of the path is enough, so a test can write "TOVNIK/items" without what stands before
    // it.
    return int(std::ranges::count_if(_calls, [&](auto& call) { return call.first.ends_with(path); }));
  }

  // Without a body the call fails.
  void Answer(std::string_view path, std::optional<Json> body) {
    // Of several calls that fit, the one sent first is answered. With none waiting the test fails
    // here, so Answer also proves that a call was made.
    auto call = std::ranges::find_if(_calls, [&](auto& one) { return one.first.ends_with(path); });
    ASSERT_NE(call, _calls.end()) << path;
    // Taken out before it is completed: whoever waits may send a new call at once, and that would
    // change the list while the iterator is in use.
    auto source = call->second;
    _calls.erase(call);
    source.Complete(body ? std::optional(HttpResponse{.Status = 200, .Body = ToText(*body)}) : std::nullopt);
  }

 private:
  using Source = CompletionSource<std::optional<HttpResponse>>;
  std::vector<std::pair<std::string, Source>> _calls;
};

class ShopShelves : public testing::Test {
 protected:
  ShopShelves() {
    // Sprites are ready at once, so no card waits for its picture.
    Cards = AddTo(Game, New<CardSetupLogic>({
                            .Config = The<Assets>().Load<CardsConfig>("config/town/CardsConfig"),
                            .TryLoadSprite = [](auto) { return Task<Ref<Sprite>>::Done(Picture()); },
                            .UiPoolParent = Ui.Root->PoolParent(),
                            .ShopCardClicked = [this](auto& click) { Clicks.push_back(click); },
                        }));
    Shop = {
        .Signals = Signals,
        .WidgetParent = Ui.Root->WidgetMountPoint(),
        .SetupCard =
            [this](const ShopCardCtx& card) {
              // Noted before the card is filled, once for each filling; a card that is filled
              // again appears again.
              Filled.push_back(int(card.CardData.Id));
              Cards->FillCardView(card);
            },
        .NetworkClient = New<network::JsonClient>(Backend),
        .ShopItemCache = New<ShopItemCacheLogic>(),
        .PlaySound = Ui.PlaySound,
    };
    Data = AddTo(Game, New<CategoriesDataLogic>({Signals, Shop.NetworkClient, Shop.ShopItemCache}));
    Dashboard = AddTo(Game, New<DashboardEntity>({Shop, The<Assets>().Load<DashboardConfig>(DashboardKey)}));
    Grid = AddTo(Game, New<CategoriesEntity>({Shop, GridConfig, Data, New<analytics::RecordedAnalytics>()}));
    // Takes the place of the router: the grid is set up as the event asks, and it stays on the
    // screen if it was there.
    AddTo(Game, Signals->OpenCategory->Subscribe([this](const ShopCategoryOpenEvent& event, bool) {
      Opened.push_back(event);
      Grid->Setup(event.Category, event.AsSingle);
    }));
  }

  static Ref<Sprite> Picture() { return The<Assets>().Load<Sprite>("bread"); }

  void Show(RoutedSheet& sheet) {
    Filled.clear();
    sheet.Enable();
    sheet.PlayShow({});
    Game.Run(0.6f);
  }

  void Answer(std::string_view path, std::optional<Json> body) {
    Filled.clear();
    Backend->Answer(path, std::move(body));
    Game.Run(0.4f);
  }

  void AnswerPreview(std::vector<Json> sections) { Answer("preview", Json{{"categories", sections}}); }

  // The order matters, as the grid must have asked for its items before they can be answered.
  void OpenTovnik(Json items) {
    Grid->Setup(ShopCategory::Tovnik, false);
    Show(*Grid);
    Answer("TOVNIK/items", Section("TOVNIK", items));
  }

  // The first active object of this name.
  static const Transform* Find(const Transform& from, std::string_view name) {
    // Whatever lies below an inactive object counts as hidden too. The search goes depth first,
    // with a parent before its children.
    if (!from.Owner().IsActive()) return nullptr;
    const Transform* found = from.Owner().Name() == name ? &from : nullptr;
    for (int i = 0; !found && i < from.ChildCount(); ++i) found = Find(from.Child(i), name);
    return found;
  }

  const Transform* Find(std::string_view name) const { return Find(*Ui.Root->WidgetMountPoint(), name); }

  void Tap(std::string_view name) {
    ASSERT_TRUE(Find(name)) << name;
    Filled.clear();
    Ui.Tap(*Find(name));
    Game.Run(0.2f);
  }

  // Also where it is scrolled out of sight.
  void Press(std::string_view name) {
    Filled.clear();
    // Calls the handler itself without a pointer event, so the object needs an ActionButton and
    // its place on the screen doesn't matter.
    Find(name)->Owner().GetComponent<ActionButton>()->Handler();
    Game.Run(0.1f);
  }

  void ScrollThereAndBack(ListScroller& list) {
    constexpr float Stride = 120;
    // Clearing keeps the capacity, so once the vector has grown, noting the ids asks for no memory
    // and doesn't disturb the counts of allocations.
    Filled.clear();
    // For a scroll size of 240 the positions are 0, 120, 240, 120 and 0; the extra stride brings
    // the way back to its end.
    for (float way = 0, end = list.ScrollSize(); way < 2 * end + Stride; way += Stride) {
      list.SetScrollPosition(end - std::abs(end - way));
      Game.Frame();
    }
  }

  static ListScroller& ListOf(RoutedSheet& sheet) { return *sheet.ViewObject()->GetComponent<ShelfUiView>()->Scroller; }

  static constexpr auto DashboardKey = "config/town/ShopDashboardConfig";

  TestGame Game;
  // Built from Game, so it has to be declared after it.
  TestUi Ui{Game};
  Ref<SlowBackend> Backend = New<SlowBackend>();
  Ref<ShopSignals> Signals = AddTo(Game, New<ShopSignals>());
  Ref<CategoriesConfig> GridConfig = The<Assets>().Load<CategoriesConfig>("config/town/ShopCategoriesConfig");
  ShopScreenCtx Shop;
  Ref<CardSetupLogic> Cards;
  Ref<CategoriesDataLogic> Data;
  Ref<DashboardEntity> Dashboard;
  Ref<CategoriesEntity> Grid;
  // The ids of the cards that were filled since the last step began.
  std::vector<int> Filled;
  std::vector<ShopCardClickEvent> Clicks;
  std::vector<ShopCategoryOpenEvent> Opened;
};

}  // namespace

TEST_F(ShopShelves, TheDashboardTradesBlankCardsForTheSectionsOfTheAnswer) {
  Show(*Dashboard);
  // The seven rows stand there before any answer has come.
  EXPECT_EQ(ListOf(*Dashboard).NumberOfCells(), 7);
  EXPECT_TRUE(Find("Loading"));
  // A blank card can be tapped but must not report a click.
  Tap("Card1");
  EXPECT_THAT(Clicks, IsEmpty());

  // Two sections share a category and one is empty. The later TOVNIK section takes the place of
  // the first, so item 9 is the only card filled. CONTENT still counts as available, though it has
  // no card to show.
  AnswerPreview(
      {Section("TOVNIK", Items(3)), Section("CONTENT", Items(0)), Section("TOVNIK", Json::array({Item(9, 5)}))});
  EXPECT_THAT(Signals->AvailableCategories, ElementsAre(ShopCategory::Tovnik, ShopCategory::Entertainment));
  EXPECT_THAT(Filled, ElementsAre(9));
  EXPECT_FALSE(Find("Loading") || Find("Card1"));
  Tap("Single");
  EXPECT_EQ(Clicks.at(0).CardData.Id, 9);
  EXPECT_EQ(Clicks.at(0).ClickedFrom, ShopNavigationSource::ShopDashboard);
  // Both lead to the category, but with different button ids.
  Tap("Heading");
  Press("More");
  EXPECT_EQ(Opened.at(0).ButtonId, ShopButtonAnalyticsId::ShopCategoryTile);
  EXPECT_EQ(Opened.at(1).ButtonId, ShopButtonAnalyticsId::ShopCategoryMore);
}

TEST_F(ShopShelves, TheDashboardReportsWhatIsInSightAndKeepsItsPlaceThroughARefresh) {
  std::vector<ShopCategory> shown;
  AddTo(Game, Signals->CategoryShown->Subscribe([&](ShopCategory category, auto&) { shown.push_back(category); }));
  std::vector<Json> sections;
  for (auto name : {"PROMO", "TOVNIK", "CONTENT", "SECRET", "DISTRICT"}) sections.push_back(Section(name, Items(2)));
  // Answered before the sheet is shown, so the first cards are already real ones. That is why the
  // ids in Filled must be above 0.
  AnswerPreview(sections);
  Show(*Dashboard);
  // Five sections came, but just the three in sight are reported.
  EXPECT_THAT(shown, ElementsAre(ShopCategory::Pinned, ShopCategory::Tovnik, ShopCategory::Entertainment));
  EXPECT_THAT(Filled, testing::Each(testing::Gt(0)));

  ListOf(*Dashboard).SetScrollPosition(700);
  Dashboard->Disable();
  Signals->RefreshRequest->Execute();
  // A hidden dashboard only remembers the request; the call goes out when it is shown again, and
  // the next answer needs it.
  EXPECT_EQ(Backend->Waiting("preview"), 0);
  Show(*Dashboard);
  shown.clear();
  AnswerPreview(sections);
  // The reloaded list stays at 700, so the categories now reported are those in sight there and
  // not those at the top.
  EXPECT_NEAR(ListOf(*Dashboard).ScrollPosition(), 700, 0.1);
  EXPECT_THAT(shown, ElementsAre(ShopCategory::Entertainment, ShopCategory::Secrets, ShopCategory::Districts));
}

TEST_F(ShopShelves, AFailedPreviewCanBeTriedAgainAndNeverTakesCardsAway) {
  Show(*Dashboard);
  // The braces make an empty optional, so the call fails; they don't stand for an empty answer.
  Answer("preview", {});
  Tap("Retry");
  EXPECT_FALSE(Find("Failed"));

  // What is asked for meanwhile isn't lost.
  Signals->RefreshRequest->Execute();
  // Two calls are answered here, the retry and the refresh that was asked for while the retry was
  // under way. The second fails, and the cards of the first stay.
  AnswerPreview({Section("TOVNIK", Items(3))});
  Answer("preview", {});
  EXPECT_TRUE(Find("Card3"));
  EXPECT_FALSE(Find("Failed") || Find("Loading"));
}

TEST_F(ShopShelves, ACategoryIsFetchedOnceForAllAndAgainWhenOvertaken) {
  // Both ask before any answer has come, so they share one call.
  auto first = Data->RefreshCategory(ShopCategory::Tovnik), second = Data->RefreshCategory(ShopCategory::Tovnik);
  EXPECT_EQ(Backend->Waiting("TOVNIK/items"), 1);
  // This overtakes the call that is under way: its answer is outdated on arrival and a second call
  // follows. Without that call the second Answer would fail the test.
  Signals->RefreshRequest->Execute();
  Answer("TOVNIK/items", Section("TOVNIK", Items(1)));
  Answer("TOVNIK/items", Section("TOVNIK", Items(2)));
  EXPECT_TRUE(first.IsDone() && second.IsDone());
  EXPECT_FALSE(Data->IsCategoryDirty(ShopCategory::Tovnik));

  Signals->RefreshRequest->Execute();
  Data->RefreshCategory(ShopCategory::Tovnik);
  Answer("TOVNIK/items", {});
  EXPECT_TRUE(Data->IsCategoryDirty(ShopCategory::Tovnik));
  // After a failed call the two old items stay, and the category remains dirty so that it can be
  // fetched again.
  EXPECT_EQ(Data->GetCategoryCurrData(ShopCategory::Tovnik).size(), 2u);
  // The counter must come back to zero after a failure as well.
  EXPECT_EQ(Signals->RefreshCounter->Value(), 0);
}

TEST_F(ShopShelves, FiltersAndSortsCombineUntilTheDashboardOpens) {
  OpenTovnik({Item(1, 300), Item(2, 100, R"({"meta": {"partnerCategory": "TUNARIO", "tags": ["parkFilter"]}})"),
              Item(3, 300, R"({"meta": {"tags": ["parkFilter"]}})")});
  EXPECT_THAT(Filled, ElementsAre(1, 2, 3));
  // No item here is from that partner, large or tagged for that filter, so those buttons aren't
  // offered.
  EXPECT_FALSE(Find("Movaro") || Find("Large") || Find("RoamersDot"));
  Tap("Expensive");
  // Items 1 and 3 both cost 300 and keep their order; item 2 at 100 comes last.
  EXPECT_THAT(Filled, ElementsAre(1, 3, 2));
  Press("Park");
  // The choices add up: Park leaves items 3 and 2, still sorted by price, and the partner then
  // leaves item 2.
  EXPECT_THAT(Filled, ElementsAre(3, 2));
  Tap("Tunario");
  EXPECT_THAT(Filled, ElementsAre(2));
  Tap("Card1");
  EXPECT_EQ(Clicks.at(0).Partner, CardPartner::Tunario);
  EXPECT_EQ(Clicks.at(0).FilterSort, (MetaFilterSort{MetaSort::Expensive, MetaFilter::Park}));

  // The second press takes Park off again. That leaves Decor with the partner, and no item fits
  // both.
  Press("Park");
  Press("Decor");
  EXPECT_TRUE(Find("NoMatch"));
  // Opening the dashboard drops filters, partner and sort, so the cards are back in the order of
  // the answer.
  Signals->DashboardOpened->Execute();
  Game.Run(0.1f);
  EXPECT_THAT(Filled, ElementsAre(1, 2, 3));
}

TEST_F(ShopShelves, ACategoryTellsWhyItHasNothingToOffer) {
  int obtainedShown = 0;
  AddTo(Game, Signals->BoughtItemsShown->Subscribe([&] { ++obtainedShown; }));
  // Opened as a single category, the grid has no arrows, which is why Navigation is missing below.
  Grid->Setup(ShopCategory::Tovnik, true);
  Show(*Grid);
  Answer("TOVNIK/items", {});
  Tap("Retry");
  // The one item has been placed already: the notice says so, and the item is still shown with its
  // mark.
  Answer("TOVNIK/items", Section("TOVNIK", Json::array({Item(4, 10, R"({"status": "PLACED"})")})));
  EXPECT_TRUE(Find("AllObtained") && Find("Placed"));
  EXPECT_FALSE(Find("Navigation"));
  EXPECT_EQ(obtainedShown, 1);

  Grid->Setup(ShopCategory::Secrets, true);
  // The sheet is on the screen already, so a frame is enough for it to ask for the new category.
  Game.Frame();
  Answer("SECRET/items", Section("SECRET", Items(0)));
  EXPECT_TRUE(Find("Empty"));
}

TEST_F(ShopShelves, ALinkFromOneCategoryToAnotherBeginsAtItsTop) {
  OpenTovnik(Items(20));
  // Scrolled away from the top, so that a position carried over to the next category would show.
  ListOf(*Grid).SetScrollPosition(500);
  Grid->Setup(ShopCategory::Secrets, true);
  Game.Frame();
  Answer("SECRET/items", Section("SECRET", Items(20)));
  EXPECT_EQ(ListOf(*Grid).ScrollPosition(), 0);
}

TEST_F(ShopShelves, ArrowsGoRoundUnderTheFingerAndACardLeadsBackToItsPlace) {
  // The arrows need to know the available categories, which come with the preview. PROMO isn't on
  // their round: before Tovnik comes Profit, and after Profit comes Tovnik again.
  AnswerPreview({Section("PROMO", Items(1)), Section("TOVNIK", Items(1)), Section("TRANSACTIONAL", Items(1))});
  OpenTovnik(Items(20));
  ListOf(*Grid).SetScrollPosition(500);
  Grid->Disable();
  // Asks the grid to come back where it was; without it the sheet might begin at the top.
  Signals->RestoreScrollNavigation->Execute(true);
  Show(*Grid);
  EXPECT_NEAR(ListOf(*Grid).ScrollPosition(), 500, 0.1);

  ListOf(*Grid).SetScrollPosition(ListOf(*Grid).ScrollSize());
  // The next category is longer, 30 items against 20, so the same scroll position would move the
  // arrow away. What must stay is its height on the screen.
  float height = Find("Previous")->Position().y;
  Tap("Previous");
  EXPECT_EQ(Opened.at(0).Category, ShopCategory::Profit);
  Answer("TRANSACTIONAL/items", Section("TRANSACTIONAL", Items(30)));
  EXPECT_NEAR(Find("Previous")->Position().y, height, 1);

  float position = ListOf(*Grid).ScrollPosition() - 1500;
  ListOf(*Grid).SetScrollPosition(position);
  Game.Press({300, 300});
  // The finger goes left from 300 through 260 and on to 100 in steps of 40, which counts as the
  // arrow to the next category.
  for (float x = 260; x > 60; x -= 40) Game.Move({x, 300});
  Game.Release();
  Game.Run(0.2f);
  EXPECT_EQ(Opened.at(1).ButtonId, ShopButtonAnalyticsId::ShopCategoryArrowNext);
  EXPECT_EQ(Opened.at(1).Category, ShopCategory::Tovnik);
  // Tovnik's items were fetched before, so no answer is needed here, and a swipe keeps the
  // position that the list had.
  EXPECT_NEAR(ListOf(*Grid).ScrollPosition(), position, 0.1);
}

// The offset for the video is kept in the card's data, while the card itself shows the plain
// sprite.
TEST_F(ShopShelves, AnItemWithAVideoShowsItsPictureOnAPlainCard) {
  OpenTovnik(Json::array({Item(1, 10, R"({"appearance": {"videoOffset": {"large": {"zoom": 1}}}})")}));
  EXPECT_FALSE(Data->GetCategoryCurrData(ShopCategory::Tovnik).at(0).VideoOffset.empty());
  EXPECT_EQ(Find(*Find("Card1"), "Picture")->Owner().GetComponent<Image>()->GetSprite(), Picture());
}

TEST_F(ShopShelves, AVideoIsFramedForTheSizeOfItsCard) {
  auto card = Instantiate(The<Assets>().Load<CardVideoUIView>("town/shop/cards/VideoCard"));
  auto& frames = *card->GetTransform().Find("Video/Frames");
  card->SetVideoPreview("", {{data::VideoOffsetType::large, {.Zoom = 1.25f}}});
  EXPECT_FLOAT_EQ(frames.LocalScale().x, 1.25f);
  // Twice as wide and equally high: after a frame the zoom of 1.25 has become a scale of 2.5.
  card->GetRect().SetSizeDelta(card->GetRect().SizeDelta() * Vec2(2, 1));
  Game.Frame();
  EXPECT_FLOAT_EQ(frames.LocalScale().x, 2.5f);

  card->SetVideoPreview("", {{data::VideoOffsetType::small, {.Zoom = 9}}});
  // The zoom of 9 belongs to the small size and isn't taken over on this wide card.
  EXPECT_FLOAT_EQ(frames.LocalScale().x, 3);
  card->Clear();
  // Asks whether the frames are active in the scene, so it also holds when Clear switches off a
  // parent.
  EXPECT_FALSE(frames.Owner().IsActiveInScene());
}

TEST_F(ShopShelves, CardsThatWereSeenScrollWithoutAskingForMemory) {
  Json items = Json::array();
  // The remainders mix three states with two partners, and the names are 3 to 22 characters long,
  // so a reused row has to change its state, partner, text and picture key.
  for (int id = 0; id < 42; ++id) {
    Json item = Item(id + 1, 100 * id, id % 2 ? R"({"meta": {"partnerCategory": "TUNARIO"}})" : "{}");
    item["status"] = std::array{"OPENED", "LOCKED", "PLACED"}[id % 3];
    item["meta"]["name"] = std::string("A house with a long name").substr(0, 3 + id % 20);
    item["meta"]["tags"] = {"district_transactions"};
    item["meta"]["assetKey"] = fmt::format("buildings/house-number-{}", id);
    items.push_back(item);
  }
  OpenTovnik(items);
  auto& list = ListOf(*Grid);
  auto scrollDownAndUp = [&] { ScrollThereAndBack(list); };
  // The first pass must ask for memory, which also shows that the counter works. Two more passes
  // let pools and buffers grow before none is allowed.
  EXPECT_NE(CountAllocations(scrollDownAndUp), 0);
  for (int i = 0; i < 2; ++i) scrollDownAndUp();
  EXPECT_EQ(CountAllocations(scrollDownAndUp), 0);
  // More fillings than items prove that cards were filled again on the way; without that the zero
  // above would say nothing.
  EXPECT_GT(Filled.size(), items.size());
}

TEST_F(ShopShelves, TheCarouselIsSwipedWithoutAskingForMemory) {
  Json items = Json::array();
  for (int id = 0; id < 12; ++id) {
    Json item = Item(id + 1, 100 * id, R"({"meta": {"partnerCategory": "TUNARIO", "name": "A house with a long name"},
        "appearance": {"purchaseButton": {"lockedState": {"title": "Listen to an album", "link": "https://tunario.test"}}}})");
    item["status"] = std::array{"OPENED", "LOCKED", "PLACED"}[id % 3];
    items.push_back(item);
  }
  // Fetches the items that the carousel later takes from Data, so this has to come before its
  // setup.
  OpenTovnik(items);
  auto wallet = AddTo(Game, New<UserResourcesLogic>(nullptr));
  // Prices run from 0 to 1100 in steps of 100, so 500 coins pay for the first six items and not
  // for the rest.
  wallet->Set(data::RewardType::Coins, 500);
  auto carousel = AddTo(
      Game, New<DetailEntity>({
                .Screen = Shop,
                .Config = The<Assets>().Load<DetailConfig>("config/town/DetailConfig"),
                .CategoryData = Data,
                .GetCachedCardsData = [this](auto& opening) { return Data->GetCategoryCurrData(opening.Category); },
                .Offers = {.UserResources = wallet},
            }));
  carousel->SetupCategoryItem({.ItemId = 1, .Category = ShopCategory::Tovnik});
  Show(*carousel);

  auto& list = *carousel->ViewObject()->GetComponent<DetailScrollUiView>()->DetailScroller;
  for (int i = 0; i < 3; ++i) ScrollThereAndBack(list);
  EXPECT_EQ(CountAllocations([&] { ScrollThereAndBack(list); }), 0);
  EXPECT_GT(Filled.size(), items.size());
}

TEST_F(ShopShelves, RowsFollowTheirPatternAndEndWithALargeCardFirst) {
  auto& config = *GridConfig;
  auto &left = config.Grid12CellUiView, &two = config.Row2CellUiView, &three = config.Row3CellUiView;
  // The pattern is followed until the cards have found a place: three rows for 7 cards, a fourth
  // for 10.
  EXPECT_THAT(RowsFor(config, ShopCategory::Tovnik, 7, false), ElementsAre(left, two, three));
  EXPECT_THAT(RowsFor(config, ShopCategory::Tovnik, 10, false), ElementsAre(left, two, three, left));
  // With 12 cards the fourth row is the mirrored one. With 10 it was the last and began with the
  // large card instead.
  EXPECT_EQ(RowsFor(config, ShopCategory::Tovnik, 12, false).at(3), config.Grid21CellUiView);
  EXPECT_THAT(RowsFor(config, ShopCategory::Tovnik, 3, true), ElementsAre(two, left));
  // Four cards make four rows here, so each has a row to itself.
  EXPECT_EQ(RowsFor(config, ShopCategory::Districts, 4, false).size(), 4u);
}

TEST(ShopFilters, ADecorMatchesEachGroupThatHasAChoice) {
  using enum MetaFilter;
  TestGame game;
  auto park = New<data::ImmovableMeta>();
  // Written in capitals, unlike the parkFilter of the backend, so the case of a tag must not
  // matter.
  park->Tags = {"PARKFILTER"};
  // The last two cards have no meta, so the filters have to cope with that as well.
  std::vector<CardData> cards{{.Id = 1, .Meta = park, .CardType = CardType::LargeDecor},
                              {.Id = 2, .Meta = park, .CardType = CardType::SmallDecor},
                              {.Id = 3, .Meta = New<data::ImmovableMeta>(), .CardType = CardType::SmallDecor},
                              {.Id = 4, .CardType = CardType::Character},
                              {.Id = 5, .CardType = CardType::Coins}};
  // Choices within a group widen the result and groups narrow each other: Decor with Park passes
  // 1, 2 and 3, while Park with Large passes 1 alone. Size concerns decor, so Character with Small
  // keeps the character. Decor alone leaves out what is tagged for the park.
  for (auto [filter, expected] : {std::pair{MetaFilter{}, "12345"},
                                  {Park | Large, "1"},
                                  {Character | Small, "234"},
                                  {Decor, "3"},
                                  {Decor | Park, "123"},
                                  {Character, "4"},
                                  {Vehicle, ""}}) {
    std::string passed;
    // The ids that pass are strung together, so one comparison checks both which cards got through
    // and their order.
    for (auto& card : cards) passed += Passes(card, filter) ? std::to_string(card.Id) : "";
    EXPECT_EQ(passed, expected) << int(filter);
  }
}

}  // namespace town::shop
