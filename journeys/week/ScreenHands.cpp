/*
 * Does the deeds of Hands in the running game, through a Player that finds, taps and waits. A deed
 * opens its screens one after another, pauses as a person would, and leaves the rest to GoHome,
 * which looks again and again and lets TapOnwards answer one thing at a time. Whether something
 * can be tapped is decided by FindWithinReach, on which scrolling and the way home rest as well.
 * Time passes only as frames are played, so each wait lets the game go on.
 */
#include "journeys/week/ScreenHands.h"

#include "engine/draw/Screen.h"
#include "engine/frame/Calendar.h"
#include "journeys/merge/MergeVisit.h"
#include "journeys/player/FirstSteps.h"
#include "journeys/player/Games.h"
#include "journeys/player/Ground.h"
#include "journeys/player/MergeGame.h"

namespace journeys {

namespace {

using backend::Category, backend::ItemKind;

// What a person takes longer than the bots: to find the moves of a level, and to choose in the shop.
constexpr TimeSpan TimeToThink = 45s, TimeToChoose = 10s;
// The HUD is free when nothing has come over it for so long.
constexpr TimeSpan CalmAtHome = 1500ms, BetweenGlances = 500ms;

// The headings as they are shown. PROMO has none, and `at` throws for it; the Outlook leaves that
// category out.
const std::map<Category, const char*> SectionTitles = {
    {Category::TOVNIK, "Town"},    {Category::CONTENT, "Entertainment"},     {Category::TRANSACTIONAL, "Trade"},
    {Category::SECRET, "Secrets"}, {Category::GLINTRA_POINTS, "For points"}, {Category::DISTRICT, "Districts"},
};

// A target may match several objects. The first that has a point to tap is taken; one that is
// there but can't be reached doesn't count.
std::optional<Vec2> FindWithinReach(const Target& target) {
  for (auto& object : target.FindAll()) {
    if (auto point = ReachFor(*object).Point) return point;
  }
  return std::nullopt;
}

// A little beyond it, as the game rounds down.
Vec3 MiddleOf(const backend::Item& decor, const Site& site) {
  // A decor of 2 by 2 at cell {4, 4} has its middle at {5, 5}, on the border of four cells; a
  // quarter more makes it {5.25, 5.25}, well within one.
  return CellAt(site.Spot, Vec2(site.Cell) + Vec2(decor.Model.Size) / 2.0f + 0.25f);
}

// Null when nothing matches, which the callers must check.
Ref<SceneObject> NearestTo(Vec3 point, const Target& target) {
  auto all = target.FindAll();
  auto distanceOf = [&](auto& object) { return glm::distance(object->GetTransform().Position(), point); };
  return all.empty() ? nullptr : *std::ranges::min_element(all, {}, distanceOf);
}

}  // namespace

ScreenHands::ScreenHands(uint32_t seed)
    : _player("new", {.Seed = seed, .ShowsFinishedMissions = true, .ShowsTownNews = true, .IsGuided = true}) {}

DateTime ScreenHands::Now() { return The<Calendar>().UtcNow(); }

void ScreenHands::TakeFirstSteps() {
  FirstSteps(_player).WalkAll();
  GoHome();
}

// Stays in the game between the levels: with a count of 3, the first two end with Play/Ready and
// the third with Quit.
int ScreenHands::PlayLevels(int count) {
  _player.Tap("Hud/MiniGames/Button");
  StartMatch3(_player);
  int wins = 0;
  for (int game = 1; game <= count; ++game) {
    WaitForTheBoard(_player);
    Idle(TimeToThink);
    bool isWon = PlayTheLevel(_player);
    wins += isWon;
    std::string button = fmt::format("{}/{}", isWon ? "WinScreen" : "LoseScreen", game < count ? "Play/Ready" : "Quit");
    // Up to 40 looks of half a second, 20 seconds in all, for the result to come up. A bubble that
    // explains the first loss may lie over it.
    for (int looks = 0; looks < 40 && !FindWithinReach(button); ++looks) {
      TapIfThere("FirstLooseBubble/Confirm");
      Idle(BetweenGlances);
    }
    _player.Tap(button);
    // Without this, the next wait might be met by the board that is just being left.
    _player.WaitFor("Host/Loader");
  }
  _player.WaitForTheGame();
  GoHome();
  return wins;
}

int ScreenHands::PlayMerge() {
  EnterTheMergeGame(_player);
  // The visit ends with the lambda, before the stage is closed.
  int orders = [this] {
    MergeVisit visit(_player);
    visit.Play();
    return visit.Orders;
  }();
  Idle(TimeToThink);
  _player.Tap("Stage/Close");
  _player.WaitFor("Games/Merge/Play");
  GoHome();
  return orders;
}

// Their cards come once the player has looked at what they have built.
void ScreenHands::ClaimMissions() {
  constexpr TimeSpan LongestLook = 6s;
  // Nothing is tapped for the missions here: GoHome meets their cards and taps "Claim reward".
  Idle(LongestLook);
  GoHome();
}

void ScreenHands::Buy(const Offer& offer, const Site& site) {
  OpenOffer(offer);
  Idle(TimeToChoose);
  if (offer.Status == backend::OfferStatus::CAN_BE_PURCHASED_FOR_POINTS) {
    _player.Tap("ShopCards/Buy");
    _player.Tap("Payment/Pay");
    // A loot pack has nothing to place, its reward simply appears.
    offer.Item ? _player.Tap("Payment/Place") : _player.WaitFor("RewardObtain");
  } else {
    // Points aren't in the sum: what has been paid for in points, like what is free, has the
    // button Place.
    _player.Tap(offer.Price.Coins + offer.Price.Birds + offer.Price.Fish > 0 ? "ShopCards/Buy" : "ShopCards/Place");
  }
  // The card leads on to the map for these two kinds only.
  if (offer.Is(ItemKind::DISTRICT)) PlaceDistrict(site);
  if (offer.Is(ItemKind::IMMOVABLE)) PlaceDecor(*offer.Item, site);
  Idle(2s);
  GoHome();
}

// The shop opens where it was left after a purchase.
void ScreenHands::OpenOffer(const Offer& offer) {
  _player.Tap("Hud/Shop");
  Idle(1s);
  if (_player.SeesNow("ShopCategory/List")) _player.Tap("BackButton/Button");
  // The same steps twice: the section's heading on the dashboard, then the offer's name in the
  // list of that section.
  for (auto [screen, words] : {std::pair<std::string, std::string>{"ShopDashboard", SectionTitles.at(offer.Category)},
                               {"ShopCategory", offer.Name}}) {
    Target label = Text(words).In(screen + (screen == "ShopDashboard" ? "/Heading" : "/List"));
    ScrollTo(label, screen + "/List");
    _player.Tap(label);
  }
  _player.WaitFor(Text(offer.Name).In("ShopCards"));
}

void ScreenHands::PlaceDistrict(const Site& site) {
  _player.WaitFor("MapEditing/PickSpot/Header");
  Idle(1s);
  // The spot has to be in view before it can be tapped.
  GoTo(_player, CellAt(site.Spot, {16, 16}));
  _player.Tap(fmt::format("DistrictSpots/Spot_{}_{}", site.Spot.x, site.Spot.y));
  ConfirmPlace(_player);
  _player.WaitUntilGone("MapEditing/Confirm");
}

// Both a purchase and a move end here. The tap goes to the middle of the decor, whereas the site
// has its lowest cell.
void ScreenHands::PlaceDecor(const backend::Item& item, const Site& site) {
  _player.WaitFor("MapEditing/PickPlace/Header");
  Idle(1s);
  GoTo(_player, MiddleOf(item, site));
  TapGround(_player, MiddleOf(item, site));
  ConfirmPlace(_player);
  _player.WaitUntilGone("MapEditing/Confirm");
}

void ScreenHands::Move(const backend::Placed& decor, const backend::Item& item, const Site& from, const Site& to) {
  GoTo(_player, MiddleOf(item, from));
  // A passer-by may catch the tap.
  for (int tries = 0; tries < 3 && !_player.SeesNow("MapItem/Move"); ++tries) {
    // Closes whatever a wrong tap has opened.
    GoHome();
    // There may be others of its kind.
    auto building = NearestTo(MiddleOf(item, from), "Decors/" + decor.Item.substr(decor.Item.find('/') + 1));
    if (auto point = building ? ReachFor(*building).Point : std::nullopt) _player.Game().Tap(*point);
    Idle(1s);
  }
  _player.Tap("MapItem/Move");
  PlaceDecor(item, to);
  GoHome();
}

void ScreenHands::UseService(const Quest& quest) {
  _player.Tap("Hud/Missions/Button");
  Target row = "Missions/" + quest.BusinessId;
  ScrollTo(row, "Missions/List");
  _player.Tap(row);
  Idle(1s);
  _player.Tap("MissionsDetails/" + quest.BusinessId + "/Button");
  UseTheOpenPage();
}

void ScreenHands::UseService(const Offer& locked) {
  OpenOffer(locked);
  _player.Tap("ShopCards/Service");
  UseTheOpenPage();
}

// A mission's button and a locked offer's card lead to the same page, which has one action.
void ScreenHands::UseTheOpenPage() {
  _player.Tap("Host/Page/Action");
  Idle(TimeToChoose);
  GoHome();
}

// The profile offers its claim by itself, so the number of the level isn't needed.
void ScreenHands::ClaimLevel(int) {
  _player.Tap("Hud/Player");
  _player.Tap("Profile/Claim");
  _player.WaitFor("RewardObtain");
  _player.Drag("Profile/Career", {0, -500});
  GoHome();
}

void ScreenHands::ClaimGift() {
  _player.Tap("Hud/Missions/Button");
  ScrollTo("Daily/Available", "Missions/List");
  _player.Tap("Daily/Available");
  Idle(2s);
  GoHome();
}

void ScreenHands::CollectStar(const Site& district) {
  Vec3 gauge = CellAt(district.Spot, {0, 32});
  // Several districts may have a star at once; the nearest to this one's gauge is taken.
  auto star = NearestTo(gauge, "DistrictStar/point_star");
  if (!star) _player.GiveUp("There is no star");
  Vec3 place = star->GetTransform().Position();
  GoTo(_player, place);
  TapGround(_player, place);
  Idle(1s);
  GoHome();
}

void ScreenHands::EmptyPinata(const std::string& id) {
  constexpr int MostTries = 40;
  if (id == "new-year-tree") GoTo(_player, SeasonalTree);
  // The backend is asked after each try, as a tap may miss or come too early. The limit ends it if
  // nothing helps.
  for (int tries = 0; tries < MostTries && Ask(HttpMethod::Get, "v1/pinatas/" + id)["availableUsages"] > 0; ++tries) {
    if (id == "new-year-tree") {
      TapGround(_player, SeasonalTree);
    } else {
      id == "pigeon" ? FeedPigeon() : PopBubble();
    }
  }
  Idle(2s);
  GoHome();
}

void ScreenHands::PopBubble() {
  // Without a bubble it only waits a while; EmptyPinata then calls again.
  if (!Target(MysteryBubble).FindAll().empty()) TapMysteryBubble(_player);
  Idle(1600ms);
  GoHome();
}

void ScreenHands::FeedPigeon() {
  constexpr int MostCrumbs = 400;
  GoTo(_player, PigeonPerch);
  TapGround(_player, PigeonPerch);
  Idle(2s);
  // The introduction isn't there each time, nor is the banner, so both are optional.
  if (TapIfThere("PigeonOnboarding/Button")) Idle(2s);
  if (_player.SeesNow("PigeonBanner/Button")) {
    _player.Drag("PigeonBanner/Button", {0, -400});
    Idle(2s);
  }
  // Crumbs are thrown at the middle of the screen until the question is gone; only then is there
  // something to collect.
  for (int crumbs = 0; crumbs < MostCrumbs && _player.SeesNow("Pigeon/Question"); ++crumbs) {
    _player.Game().Tap(Vec2(The<Screen>().Size()) / 2.0f);
  }
  _player.Tap("Pigeon/Collect");
  GoHome();
}

void ScreenHands::Idle(TimeSpan time) {
  constexpr auto Stride = 100ms;
  // In whole strides, rounded up: 250ms become three frames, 300ms.
  for (; time > 0s; time -= Stride) _player.Frame(Stride);
}

void ScreenHands::StayAway(TimeSpan time) {
  _player.Restart(time);
  _player.WaitForTheGame();
  GoHome();
}

// Home is home only after three free glances in a row, 500ms apart, since the game may still bring
// something up. Each interruption starts the count anew. Gives up after two minutes of the game's
// time.
void ScreenHands::GoHome() {
  DateTime end = Now() + 2min;
  for (TimeSpan calm{}; calm < CalmAtHome; Idle(BetweenGlances)) {
    if (Now() > end) _player.GiveUp("There is no way back to the HUD");
    bool isHome = FindWithinReach("Hud/Shop") && !_player.SeesNow("RewardObtain");
    calm = isHome ? calm + BetweenGlances : TimeSpan();
    if (!isHome) TapOnwards();
  }
}

void ScreenHands::TapOnwards() {
  // These two are waited out, not tapped.
  if (_player.SeesNow("RewardObtain") || _player.SeesNow("WaitSign")) return;
  // The order is the precedence when several can be reached. One tap for each call, as it may
  // change what is on the screen.
  for (auto& button :
       {Text("Claim reward"), Target("Dialogue/Answer"), Target("CustomScreen/Button"), Target("Host/Page/Close"),
        Target("BackButton/Button"), Target("Cross/Close"), Target("Host/Error/Button"),
        // Whoever was cut off may still be in a game.
        Target("WinScreen/Quit"), Target("LoseScreen/Quit"), Target("Board/Panels/Close"), Target("WinScreen/Exit"),
        Target("Help/Continue"), Target("NoEnergyDialogue/Back"), Target("Practice/Leave"), Target("Stage/Close"),
        // Others may have opened it, and it has no button that leads back.
        Target("PromocodesSheet/Veil")}) {
    if (TapIfThere(button)) return;
  }
}

bool ScreenHands::TapIfThere(const Target& target) {
  auto point = FindWithinReach(target);
  if (point) _player.Game().Tap(*point);
  return point.has_value();
}

// Downwards, and if it isn't there, back up.
void ScreenHands::ScrollTo(const Target& target, const Target& list) {
  // Looks before each pull, so a target in view isn't moved. After 14 pulls each way it returns
  // without a word, found or not.
  constexpr int LongestList = 14;
  _player.WaitFor(list);
  Idle(1s);
  Vec2 low = Vec2(The<Screen>().Size()) * Vec2(0.5f, 0.2f), high = Vec2(The<Screen>().Size()) * Vec2(0.5f, 0.65f);
  for (int pulls = 0; pulls < LongestList && !FindWithinReach(target); ++pulls) Slide(_player, low, high);
  for (int pulls = 0; pulls < LongestList && !FindWithinReach(target); ++pulls) Slide(_player, high, low);
}

}  // namespace journeys
