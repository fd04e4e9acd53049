/*
 * Draws small box models through the engine without a window and judges most results by the
 * colours of single pixels. The fixture holds a game, a 96 by 96 picture and an orthographic
 * camera. A test puts models into the scene with Show, lets Draw run a frame and keep its picture,
 * and then asks At for the colour where a point of the world lands. Colours are therefore those of
 * the last Draw, and a change in the scene shows only after another one. Other checks count
 * drawing steps, ask IsWatched or look into reduced meshes.
 */
#include "engine/models/ModelRenderer.h"

#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Quality.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"
#include "engine/models/ModelBatch.h"
#include "engine/models/Photograph.h"
#include "engine/models/StandIn.h"
#include "engine/models/SunShadow.h"
#include "engine/models/ToyLook.h"
#include "engine/models/test/TestModels.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

constexpr glm::u8vec3 ToyRed{255, 0, 0}, ToyGreen{0, 255, 0};

// The town's view of twelve units around the origin, before a black background.
class ToyModels : public testing::Test {
 protected:
  ToyModels() {
    auto object = New<SceneObject>();
    _camera = object->AddComponent<Camera>();
    _camera->IsOrthographic = true;
    _camera->HalfHeight = 6;
    _camera->Background = {0, 0, 0, 1};
    object->GetTransform().SetLocalAngles(toy_look::ViewAngles);
    // Backing away along its own line of sight keeps the origin in the middle of the picture.
    object->GetTransform().SetLocalPosition(toy_look::ViewAxes()[2] * -200.0f);
    The<World>().ActiveScene().Add(object);
  }

  // The block stands on its place instead of being centred on it: a size of {4, 4, 4} reaches from
  // (-2, 0, -2) to (2, 4, 2).
  static ModelData Block(ModelVertex look, Vec3 size = {1, 1, 1}) {
    ModelData model;
    AddTestBox(model.Mesh, size * Vec3(-0.5f, 0, -0.5f), size * Vec3(0.5f, 1, 0.5f), look);
    return model;
  }

  static Ref<ModelRenderer> Show(Ref<Model> model, Vec3 place = {0, 0, 0}, Transform* parent = nullptr) {
    auto object = New<SceneObject>();
    auto renderer = object->AddComponent<ModelRenderer>();
    renderer->SetModel(std::move(model));
    object->GetTransform().SetLocalPosition(place);
    PutIntoScene(object, parent, Transform::Keep::LocalPlace);
    return renderer;
  }
  static Ref<ModelRenderer> Show(ModelData model, Vec3 place = {0, 0, 0}) {
    return Show(New<Model>(std::move(model)), place);
  }

  // One unit high and placed at -1, the ground has its top at height 0, on which the other models
  // stand.
  static void ShowGround() { Show(Block({.Ground = 255}, {12, 1, 12}), {0, -1, 0}); }
  static void LetNightFall() {
    The<GlobalValues>().SetColor("_AmbientLight", {0.2f, 0.2f, 0.2f, 1});
    The<GlobalValues>().SetFloat("_NightMultiplier", 1);
  }

  void Draw() {
    _game.Frame();
    _picture = _graphics->ReadPicture();
  }

  // Gives whatever was drawn on that pixel, which can be something nearer to the camera than the
  // point. The camera must still stand as it did in the last Draw, and the point must lie within
  // the picture.
  glm::ivec3 At(Vec3 point) const {
    Vec3 pixel = _camera->WorldToScreen(point);
    return _picture.At(int(pixel.x), int(pixel.y));
  }
  // Light shades a tint, so red is a range here, while the untouched background is exactly black.
  bool IsRed(Vec3 point) const { return At(point).x > 180 && At(point).y < 40; }
  bool IsEmpty(Vec3 point) const { return At(point) == glm::ivec3(0); }

  // Members are made in this order and before the constructor's body, so the game and the graphics
  // context are there when the camera joins the scene. They go in reverse, the context before the
  // game.
  TestGame _game;
  std::unique_ptr<GraphicsContext> _graphics = GraphicsContext::Headless({96, 96});
  Ref<Camera> _camera;
  Picture _picture;
};

TEST_F(ToyModels, TheSunStaysWhereItIsWhenAModelTurns) {
  auto block = Show(Block({}, {4, 4, 4}));
  Draw();
  // The block reaches from -2 to 2, so this is the middle of its side towards +z, and the next
  // point that of its side towards +x.
  int sunny = At({0, 2, 2}).y;
  EXPECT_GT(sunny, At({2, 2, 0}).y + 30);

  // A quarter turn brings another side to the same place. It must be as bright as the one before,
  // so light has to follow directions in the world and not those in the model.
  block->GetTransform().SetLocalAngles({0, 90, 0});
  Draw();

  EXPECT_NEAR(At({0, 2, 2}).y, sunny, 2);
}

TEST_F(ToyModels, PartsFollowTheirObjectsInEachCopyAndAllCopiesAreOneStep) {
  ModelData data{.Parts = {{"Arm", 0, {0, 1, 0}}, {"Hand", 1, {2, 1, 0}}}};
  // The box belongs to the hand, which hangs on the arm, so it has to follow both joints.
  AddTestBox(data.Mesh, {1.5f, 0.5f, -0.5f}, {2.5f, 1.5f, 0.5f}, {.Part = 2, .Tint = ToyRed});
  auto first = Show(data, {0, 0, -3});
  auto second = Instantiate(first);
  second->GetTransform().SetLocalPosition({0, 0, 3});
  ASSERT_EQ(second->GetTransform().ChildCount(), 1);

  // The arm turns about (0, 1, 0). The hand, 2 units to its right, ends up 2 units above it, at
  // (0, 3, 0) in the model and (0, 3, 3) in the world. The first copy must not move.
  second->GetTransform().Find("Arm")->SetLocalAngles({0, 0, 90});
  Draw();
  EXPECT_TRUE(IsRed({2, 1, -3}) && IsRed({0, 3, 3}) && IsEmpty({2, 1, 3}));
  EXPECT_EQ(The<Stage>().StepCount(), 1);

  first->GetTransform().Find("Arm/Hand")->Owner().SetActive(false);
  Draw();
  EXPECT_TRUE(IsEmpty({2, 1, -3}) && IsRed({0, 3, 3}));
}

TEST_F(ToyModels, ASunShadowHasThemThrowTheirShapesOnWhateverIsBelow) {
  // A plate above a floor with a step. The shadow falls where the sun's rays take its corners.
  Show(Block({}, {12, 1, 12}), {0, -1, 0})->CastsShadow = false;
  // The step covers z from -5 to -2, and its top is at height 1.
  Show(Block({}, {12, 1, 3}), {0, 0, -3.5f});
  ModelData plate = Block({}, {2, 0.2f, 2});
  plate.Turns = true;
  auto renderer = Show(plate, {0, 3, 0});
  auto below = [](float height) { return toy_look::ShadowOf({0, 3, 0}, height); };
  // The middle of the plate's shadow falls on the step at onStep. Going 3 units towards +z and 1
  // down leads to the floor in front of it, and 2.5 units sideways leads past the plate, which
  // reaches only 1 unit from its middle.
  Vec3 onStep = below(1), onFloor = onStep + Vec3(0, -1, 3), beside = onStep + Vec3(2.5f, 0, 0);
  Draw();
  // Measured before there is a SunShadow, as the brightness against which the later pictures are
  // compared.
  int sunny = At(onStep).y;

  auto sun = New<SceneObject>();
  sun->AddComponent<SunShadow>();
  PutIntoScene(sun);
  Draw();
  EXPECT_LT(At(onStep).y, sunny - 30);
  EXPECT_GT(At(beside).y, sunny - 10);
  EXPECT_GT(At(onFloor).y, sunny - 10);

  // Now the plate hangs over the floor: its shadow has to turn up at height 0, and the step has to
  // be light again.
  renderer->GetTransform().SetPosition({0, 2, 3});
  Draw();
  EXPECT_LT(At(toy_look::ShadowOf({0, 2, 3}, 0)).y, sunny - 30);
  EXPECT_GT(At(onStep).y, sunny - 10);
}

TEST_F(ToyModels, ShadowsFallOnTheGroundAloneAndDoNotDouble) {
  ShowGround();
  ModelData shade{.Shadow = {.Area = {{-2, -2}, {4, 4}}, .Picture = Picture({4, 4}, {0, 0, 0, 90})}};
  // Each shadow reaches 2 units from its model, so one covers x from -3 to 1 and the other from -1
  // to 3. Both lie on (0, 0, -1), but only the second on (2, 0, 0), and the two places must look
  // the same. No shadow reaches x = 4.5.
  Show(shade, {-1, 0, 0});
  Show(shade, {1, 0, 0});
  // This low block stands where both shadows overlap, yet its top must be as light as the open
  // ground.
  Show(Block({}, {1, 0.1f, 1}), {0, 0, 1.2f});
  Draw();

  EXPECT_LT(At({2, 0, 0}).y, At({4.5f, 0, 0}).y - 40);
  EXPECT_EQ(At({0, 0, -1}), At({2, 0, 0}));
  EXPECT_EQ(At({0, 0.1f, 1.2f}), At({4.5f, 0, 0}));
}

TEST_F(ToyModels, WindowsAndLampsShineAtNightOnly) {
  ShowGround();
  ModelData house = Block({.Tint = ToyGreen, .Glow = {255, 0, 0, 255}});
  house.Lamps = {{.Center = {3, 0, 0}}};
  Show(house);
  Draw();
  EXPECT_FALSE(IsRed({0, 1, 0}));
  // Both places are bare ground 3 units from the house, and only the first has the lamp. By day
  // nothing may tell them apart.
  EXPECT_EQ(At({3, 0, 0}), At({0, 0, 3}));

  LetNightFall();
  Draw();
  EXPECT_TRUE(IsRed({0, 1, 0}));
  EXPECT_GT(At({3, 0, 0}).x, At({0, 0, 3}).x + 100);
}

TEST_F(ToyModels, AStandInLooksLikeItsModelAndHidesWhatTheModelHides) {
  ModelData house = Block({.Tint = ToyGreen}, {4, 3, 4});
  AddTestBox(house.Mesh, {-0.5f, 3, -0.5f}, {0.5f, 4, 0.5f}, {.Glow = {255, 214, 128, 255}});
  // Made before anything is shown, as the picture would also hold other models in the world.
  house.StandIn = MakeStandIn(house);
  auto shown = Show(house);
  for (Vec3 place : {Vec3(-1, 0, 2.6f), Vec3(2.6f, 0, -1), Vec3(-2.6f, 0, 0)}) Show(Block({.Tint = ToyRed}), place);
  auto differingPixels = [&] {
    The<Quality>().Pipeline()->PrefersStandIns = false;
    Draw();
    Picture near = _picture;
    The<Quality>().Pipeline()->PrefersStandIns = true;
    Draw();
    Draw();
    int count = 0;
    // Two pixels differ if their colours are more than 90 apart, where black and white are about
    // 442 apart. This lets slightly blurred edges pass.
    for (size_t i = 0; i < near.Pixels.size(); ++i)
      count += glm::distance(Vec3(near.Pixels[i]), Vec3(_picture.Pixels[i])) > 90;
    return count;
  };

  EXPECT_LT(differingPixels(), 25);
  EXPECT_FALSE(shown->IsWatched());
  LetNightFall();
  EXPECT_LT(differingPixels(), 10);

  auto turned = Show(shown->GetModel()), withPoster = Show(shown->GetModel());
  turned->GetTransform().SetLocalAngles({0, 90, 0});
  withPoster->HasAttachments = true;
  Draw();
  EXPECT_TRUE(turned->IsWatched() && withPoster->IsWatched());
}

TEST_F(ToyModels, TheProcessorSparesItselfWhatAPhoneWouldShow) {
  ModelData house = Block({.Tint = ToyGreen});
  house.StandIn = MakeStandIn(house);
  auto shown = Show(house);
  constexpr float PointsForAUnit = 15;
  // The camera sees 812 / 15, or about 54, units from top to bottom, so the house of one unit
  // would be 15 pixels high on a screen of 812 and 45 on one of 2436.
  _camera->HalfHeight = 812 / PointsForAUnit / 2;
  // With a target of fixed size, the picture stays the same and only the size of the screen can
  // change the choice.
  _camera->Target = New<RenderTexture>(IntVec2(96));
  auto isWholeOn = [&](IntVec2 screen) {
    The<Screen>().SetSize(screen);
    Draw();
    Draw();
    return shown->IsWatched();
  };

  EXPECT_FALSE(isWholeOn({375, 812}));
  EXPECT_FALSE(isWholeOn({1920, 1080})) << "a maximised window";
  EXPECT_TRUE(isWholeOn({1125, 2436}));
  // Height alone hardly sets this screen apart from the maximised window: a unit would have about
  // 20.8 pixels here and 20 there.
  EXPECT_TRUE(isWholeOn({2436, 1125}));
}

TEST_F(ToyModels, OnlyTheProcessorDrawsAPlainMesh) {
  ModelData toy = Block({.Tint = ToyRed});
  // The two meshes differ only in their tint, so the colour tells which of them was drawn.
  toy.PlainMesh = Block({.Tint = ToyGreen}).Mesh;
  Show(toy);
  _camera->HalfHeight = 4;
  auto target = New<RenderTexture>(IntVec2(96));
  _camera->Target = target;
  auto colorOn = [&](IntVec2 screen) {
    The<Screen>().SetSize(screen);
    Draw();
    // The camera draws into the target, so At must look there instead of in the picture that Draw
    // has read.
    _picture = target->Read();
    return At({0, 0.5f, 0.5f});
  };

  EXPECT_GT(colorOn({375, 812}).y, 180);
  EXPECT_GT(colorOn({1125, 2436}).x, 180);
}

TEST_F(ToyModels, SnowLiesOnWhatIsFlatAlsoWhereAPictureWouldStandIn) {
  ModelData house = Block({.Tint = ToyRed}, {4, 4, 4});
  house.StandIn = MakeStandIn(house);
  Show(house);
  // Small enough for a stand-in, and on a screen as sharp as a phone's.
  _camera->HalfHeight = 40;
  The<Screen>().SetSize({1125, 2436});
  Draw();
  EXPECT_TRUE(IsRed({0, 4, 0}));

  The<GlobalValues>().SetFloat("_SnowOnToys", 1);
  Draw();
  // Red is high with and without snow, so green tells whether the roof has turned white. The wall
  // below must stay red.
  EXPECT_GT(At({0, 4, 0}).y, 180);
  EXPECT_TRUE(IsRed({0, 1.5f, 2}));
}

TEST_F(ToyModels, WhatIsOutOfSightCostsNoStepAndFarFiguresShareOne) {
  for (int i = 0; i < 5; ++i) {
    ModelData figure = Block({.Tint = ToyRed}, {3, 3, 3});
    figure.Turns = true;
    // The figures stand at x = 30 to 70, far outside a view of 12 units. Each has a Model of its
    // own, so sharing a step can't come from sharing a model.
    Show(figure, {30 + 10 * i, 0, -30});
  }
  Draw();
  EXPECT_EQ(The<Stage>().StepCount(), 0);

  _camera->HalfHeight = 90;
  Draw();
  EXPECT_EQ(The<Stage>().StepCount(), 1);
  // This is the middle of the third figure, at 30 + 10 * 2.
  EXPECT_TRUE(IsRed({50, 1.5f, -30}));

  // What is as large as a house keeps its shape.
  ModelData giant = Block({.Tint = ToyRed}, {9, 9, 9});
  giant.Turns = true;
  auto shown = Show(giant, {20, 0, -30});
  Draw();
  EXPECT_TRUE(shown->IsWatched());
}

TEST_F(ToyModels, FromAfarAMeshLosesTheCornersThatGiveItNoShape) {
  // A sheet of 8 by 8 squares, with a pimple, a peak, a dark spot and a dark corner.
  ModelData sheet{.Turns = true};
  for (int z = 0; z <= 8; ++z) {
    for (int x = 0; x <= 8; ++x) {
      // The pimple at (2, 2) is too low to matter, while the peak at (6, 6) gives the sheet its
      // height of 1.
      float height = x == 2 && z == 2 ? 0.01f : x == 6 && z == 6 ? 1 : 0;
      sheet.Mesh.Vertices.push_back({.Position = Vec3(x, height, z)});
      sheet.Mesh.Vertices.back().SetNormal({0, 1, 0});
      if ((x == 2 && z == 5) || (x == 0 && z == 8)) sheet.Mesh.Vertices.back().Tint = {0, 0, 0};
      // The first row and column have no square behind them. From then on, corner 10 at (1, 1)
      // closes the square of corners 0, 1, 9 and 10.
      if (x == 0 || z == 0) continue;
      uint32_t corner = z * 9 + x;
      sheet.Mesh.AddTriangle(corner, corner - 1, corner - 10);
      sheet.Mesh.AddTriangle(corner, corner - 9, corner - 10);
    }
  }
  auto model = New<Model>(sheet);
  auto& far = model->MeshAt(ModelDetail::Reduced);

  EXPECT_EQ(model->MeshAt(ModelDetail::Full), sheet.Mesh);
  EXPECT_LT(far.Indices.size(), sheet.Mesh.Indices.size() / 4);
  Bounds reach;
  for (auto& vertex : far.Vertices) reach.Add(vertex.Position);
  // The peak and the outer edges have to survive, however few triangles are left.
  EXPECT_EQ(reach.Size(), Vec3(8, 1, 8));

  // From less far, one would also miss the shades that some of them give to it. From afar, these would only spread.
  auto hasSpot = [&](ModelDetail detail) {
    return std::ranges::any_of(model->MeshAt(detail).Vertices, [](auto& vertex) { return vertex.Tint.y < 200; });
  };
  EXPECT_TRUE(hasSpot(ModelDetail::Lean));
  // This takes in the corner at (0, 8): even at the edge of the sheet, no dark tint may be left.
  EXPECT_FALSE(hasSpot(ModelDetail::Reduced));
  EXPECT_LT(model->MeshAt(ModelDetail::Lean).Indices.size(), sheet.Mesh.Indices.size() / 2);
}

TEST_F(ToyModels, FromAfarASkyFadesAsFarAsItIsPainted) {
  ModelData sky{.Turns = true};
  // Three rows of two corners, at heights 0, 10 and 20 with tints 0, 100 and 200.
  for (uint32_t i = 0; i < 6; ++i) {
    sky.Mesh.Vertices.push_back({.Position = Vec3(i % 2, i / 2, 0) * 10.0f, .Tint = glm::u8vec3(i / 2 * 100)});
    sky.Mesh.Vertices.back().SetNormal({0, 0, 1});
    if (i > 1) sky.Mesh.AddTriangle(i - 2, i - 1, i);
  }
  std::set<int> tints;
  for (auto& vertex : New<Model>(sky)->MeshAt(ModelDetail::Reduced).Vertices) tints.insert(vertex.Tint.y);

  // The middle row is just what fading from 0 to 200 gives halfway, so it can go. The outer rows
  // must keep their tints.
  EXPECT_EQ(tints, (std::set{0, 200}));
}

TEST_F(ToyModels, FromAfarTheGroundLosesWhatIsSmallButNoSideOfWhatIsLarge) {
  ModelData ground = Block({}, {12, 0.001f, 12});
  AddTestBox(ground.Mesh, {0, 1, 0}, {0.06f, 1.06f, 0.06f});
  AddTestBox(ground.Mesh, {2, 1, 0}, {2.2f, 1.2f, 0.2f});
  auto model = New<Model>(ground);
  // A box has 6 sides of 2 triangles, so 36 indices. As the division keeps fractions, a box that
  // lost one side would count as 30 / 36 and fail the comparison.
  auto boxesAt = [&](ModelDetail detail) { return model->MeshAt(detail).Indices.size() / 36.0f; };

  EXPECT_EQ(boxesAt(ModelDetail::Full), 3);
  EXPECT_EQ(boxesAt(ModelDetail::Reduced), 2);
  // Only the ground is left, with all six sides, though it is just 0.001 thick.
  EXPECT_EQ(boxesAt(ModelDetail::Coarse), 1);

  Show(model);
  _camera->HalfHeight = 90;
  Draw();
  EXPECT_FALSE(IsEmpty({0, 0, 0}));
}

TEST_F(ToyModels, ABatchShowsItsTilesAsTheyComeMoveAndGo) {
  auto district = New<SceneObject>();
  auto batch = district->AddComponent<ModelBatch>();
  The<World>().ActiveScene().Add(district);
  std::vector<Ref<ModelRenderer>> tiles;
  for (float x : {-4, -2, 0, 2})
    tiles.push_back(Show(New<Model>(Block({.Tint = ToyRed})), {x, 0, 0}, &district->GetTransform()));
  auto redAt = [&](float x, float z = 0) { return IsRed({x, 1, z}); };
  Draw();
  EXPECT_TRUE(redAt(-4) && redAt(-2) && redAt(0) && redAt(2));
  EXPECT_EQ(The<Stage>().StepCount(), 1);

  // One tile is switched off, one moves within the district and one leaves it but keeps its place
  // in the world. Two members remain, and the tile that left must go on showing without the batch.
  tiles[0]->Owner().SetActive(false);
  tiles[1]->GetTransform().SetLocalPosition({-2, 0, 3});
  tiles[2]->GetTransform().SetParent(nullptr);
  Draw();
  EXPECT_TRUE(!redAt(-4) && !redAt(-2) && redAt(-2, 3) && redAt(0) && redAt(2));
  EXPECT_EQ(batch->MemberCount(), 2);

  // Without ambient light of its own, this tile must no longer look red, while its neighbours keep
  // the common light.
  tiles[3]->OwnMaterial()->SetColor("_AmbientLight", {0, 0, 0, 1});
  tiles[1]->Owner().Destroy();
  // A frame passes between one tile's end and another's return, so the batch meets these changes
  // one after the other.
  _game.Frame();
  tiles[0]->Owner().SetActive(true);
  Draw();
  EXPECT_TRUE(redAt(-4) && !redAt(-2, 3) && !redAt(2));

  // Without its batch, a tile has to be drawn by itself again.
  batch->Destroy();
  _game.Frame();
  Draw();
  EXPECT_TRUE(redAt(-4));
}

TEST_F(ToyModels, ABatchShowsWhicheverPartOfItIsLookedAtFromNearAndFar) {
  ModelData prop = Block({.Tint = ToyRed}, {4, 4, 4});
  prop.StandIn = MakeStandIn(prop);
  auto district = New<SceneObject>();
  district->AddComponent<ModelBatch>();
  The<World>().ActiveScene().Add(district);
  auto model = New<Model>(prop);
  std::vector<Vec3> places;
  // A grid of 4 by 4 with 9 units between neighbours: i = 6 gives (18, 0, 9).
  for (int i = 0; i < 16; ++i) places.emplace_back(i % 4 * 9, 0, i / 4 * 9);
  for (Vec3 place : places) Show(model, place, &district->GetTransform());

  // Going back to 6 checks that what was drawn for the far view doesn't stay in the near one.
  for (float halfHeight : {6, 40, 6}) {
    _camera->HalfHeight = halfHeight;
    for (Vec3 place : places) {
      _camera->GetTransform().SetLocalPosition(place - toy_look::ViewAxes()[2] * 200.0f);
      Draw();
      EXPECT_TRUE(IsRed(place + Vec3(0, 2, 0))) << halfHeight << " " << place.x << " " << place.z;
    }
  }
}

TEST_F(ToyModels, APhotographHoldsTheWholeModelWithItsCardsAndNothingElse) {
  ModelData shop = Block({.Tint = ToyRed}, {2, 2, 2});
  shop.Cards = {{.Sprite = "castle", .Foot = {0, 2, 0}, .Width = 2}};
  auto shown = Show(shop, {5, 0, 1});

  Rect seen = Photograph(FramedArea(SeenArea(shown->Owner()), {80, 100}, 0.125f), {80, 100}).VisibleArea();

  // A margin of 0.125 on both sides makes the frame 1.25 times as high as the shop with its card,
  // which so fills 100 / 1.25 = 80 rows, from 10 to 90.
  EXPECT_NEAR(seen.Min.y, 10, 2);
  EXPECT_NEAR(seen.Max().y, 90, 2);
  EXPECT_NEAR(seen.Center().x, 40, 2);
}

}  // namespace

}  // namespace engine
