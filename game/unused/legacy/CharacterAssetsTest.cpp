/*
 * Checks how a figure is dressed from an asset and how model names are swapped for the new year.
 * The first test builds a small figure with one bone by hand and looks at the materials that end
 * up on body and prop. The second runs a table of names through one set of costumes.
 */
#include "engine/draw/Mesh.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/test/TestGame.h"
#include "game/unused/legacy/CharacterAsset.h"
#include "game/unused/legacy/NYAssetKeyModification.h"

namespace legacy {

TEST(CharacterAssets, AFigureGetsItsTextureAndWhatItWearsUpToTheFirstFault) {
  TestGame game;
  auto look = game.Blank<CharacterAssetLook>();
  auto head = New<SceneObject>("Head");
  PutIntoScene(head, &look->GetTransform());
  look->PropsTransforms = {{"Head", &head->GetTransform()}};
  look->BodyMaterial = look->PropsMaterial = The<StandardMaterials>().Image;
  auto body = look->Owner().AddComponent<MeshRenderer>();
  look->Meshes = {body};

  auto hat = New<SceneObject>("Hat");
  hat->AddComponent<MeshRenderer>();
  auto skin = New<Texture>(Picture({1, 1})), felt = New<Texture>(Picture({1, 1}));
  auto asset = game.Blank<CharacterAsset>();
  asset->BodyTexture = skin;
  // The second prop has no texture, so Setup stops there. The third is in order but never reached,
  // which leaves one child on the bone.
  asset->Props = {{"Head", hat, felt}, {"Head", hat, nullptr}, {"Head", hat, felt}};
  look->Setup(*asset);
  EXPECT_EQ(body->SharedMaterial()->MainTexture(), skin);
  // An assertion, since the lines below need that child.
  ASSERT_EQ(head->GetTransform().ChildCount(), 1);
  auto worn = head->GetTransform().Child(0).Owner().GetComponent<Renderer>();
  EXPECT_EQ(worn->SharedMaterial()->MainTexture(), felt);
  EXPECT_FALSE(look->TryGetBoneTransform("Tail"));
}

TEST(CharacterAssets, EverybodyHasTheirOwnCostumeForTheNewYear) {
  NYAssetKeyModification newYear(
      {.FemaleNyAssets = {"f0", "f1"}, .MaleNYAssets = {"m0", "m1", "m2"}, .IgnoreNYAssets = {"mayor"}});
  // The digits are added up and capped at the last costume: male_07 gives 7, capped to 2, so m2;
  // male_10 gives 1 + 0 = 1, so m1; no digits give 0. The last case is on the ignore list and
  // keeps its name.
  std::tuple<std::string, std::string, std::string> cases[] = {{"characters/male_07", "", "m2"},
                                                               {"characters/male_10", "", "m1"},
                                                               {"characters/female_doctor", "", "f0"},
                                                               {"characters/female_1", "", "f1"},
                                                               {"characters/male_10", "mayor", "characters/male_10"}};
  for (auto& [key, product, costume] : cases) EXPECT_EQ(newYear.Modify(key, product), costume) << key;
}

}  // namespace legacy
