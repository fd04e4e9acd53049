/*
 * Makes blank views of small components that refer to each other, and checks what was filled in,
 * what can be tapped and where the view ends up. `ShopView` and `OfferView` refer to one another,
 * and `OfferView` also to its own kind, so that filling them has to stop by itself.
 */
#include "engine/blank/Blank.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

class ShopView;

class OfferView : public Component {
 public:
  void Fields(engine::Fields& f) override {
    f("Buy", Buy);
    f("Shop", Shop);
    f("Next", Next);
  }
  // Notes whether the references were there on awaking, which would fail if the view went into the
  // scene before it was filled.
  void OnAwake() override { WasWholeAtFirst = Buy && Shop; }

  Ref<Button> Buy;
  Ref<ShopView> Shop;
  Ref<OfferView> Next;
  bool WasWholeAtFirst = false;
};
COMPONENT(OfferView)

class ShopView : public Component {
 public:
  void Fields(engine::Fields& f) override {
    f("Close", Close);
    f("Offer", Offer);
    f("Picture", Picture);
    f("Corner", Corner);
    f("Others", Others);
  }

  Ref<Button> Close;
  Ref<OfferView> Offer;
  // A base class, for which a kind of component that can be drawn has to be found.
  Ref<Graphic> Picture;
  Ref<Transform> Corner;
  std::vector<Ref<OfferView>> Others;
};
COMPONENT(ShopView)

}  // namespace

TEST(Blank, HasEverythingThatTheViewRefersTo) {
  TestGame game;
  auto shop = game.Blank<ShopView>();

  EXPECT_TRUE(shop->IsRunning());
  EXPECT_TRUE(shop->Picture);
  EXPECT_TRUE(shop->Corner);
  EXPECT_TRUE(shop->Others.empty());
  EXPECT_TRUE(shop->Offer->WasWholeAtFirst);
  EXPECT_EQ(shop->Offer->Shop, shop) << "a part that refers back gets the view that it is in";
  EXPECT_FALSE(shop->Offer->Next) << "a kind that refers to itself must end somewhere";
}

TEST(Blank, LetsEachButtonBeTapped) {
  TestGame game;
  auto shop = game.Blank<ShopView>();
  std::string clicks;
  AddTo(game, shop->Close->Clicked().Subscribe([&] { clicks += "close "; }));
  AddTo(game, shop->Offer->Buy->Clicked().Subscribe([&] { clicks += "buy "; }));
  game.Frame();

  // Tapped in the other order than subscribed, so the expected text shows that each tap reached
  // its own button and that neither covers the other.
  for (auto& button : {shop->Offer->Buy, shop->Close}) {
    auto& rect = RectOf(*button);
    game.Tap(Vec2(rect.ToWorld(Vec3(rect.GetRect().Center(), 0))));
  }

  EXPECT_EQ(clicks, "buy close ");
}

TEST(Blank, StaysInTheWorldWhenNothingIsForACanvas) {
  // Has no fields, so nothing is made below it and nothing asks for a canvas.
  class Street : public Component {};
  TestGame game;

  auto street = game.Blank<Street>();

  EXPECT_FALSE(street->GetTransform().Parent());
  EXPECT_TRUE(street->IsRunning());
}

TEST(Blank, StandsInForATemplateThatIsNotThereYet) {
  TestGame game;
  EXPECT_TRUE(InstantiateOrBlank<ShopView>("ui/NotDesignedYet")->Close);
  // A blank view would be named after its type, `Transform`; the name `Button` shows that this one
  // was copied from the template.
  EXPECT_EQ(InstantiateOrBlank<Transform>("ui/Button")->Owner().Name(), "Button");
}

}  // namespace engine
