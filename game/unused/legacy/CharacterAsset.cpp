/*
 * Turns a shared figure into one character. Setup puts the body texture on the figure's meshes,
 * then hangs each prop on the bone that it names. Textures go onto copies of the figure's
 * materials.
 */
#include "game/unused/legacy/CharacterAsset.h"

#include "engine/draw/Renderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(CharacterAsset)
COMPONENT(CharacterAssetLook)

namespace {

// Works on a copy, because setting the texture on the source would change everything else that
// uses that material.
Ref<Material> Textured(const Ref<Material>& source, const Ref<Texture>& texture) {
  auto material = New<Material>(*source);
  material->SetMainTexture(texture);
  return material;
}

}  // namespace

void CharacterProp::Fields(engine::Fields& f) {
  f("Bone", Bone);
  f("Prop", Prop);
  f("Texture", Texture);
}

void CharacterAsset::Fields(engine::Fields& f) {
  f("Basemesh", Basemesh);
  f("BodyTexture", BodyTexture);
  f("Props", Props);
}

void CharacterAssetLook::PropsTransform::Fields(engine::Fields& f) {
  f("Bone", Bone);
  f("Transform", Transform);
}

void CharacterAssetLook::Fields(engine::Fields& f) {
  f("PropsTransforms", PropsTransforms);
  f("PropsMaterial", PropsMaterial);
  f("BodyMaterial", BodyMaterial);
  f("Meshes", Meshes);
}

// Nothing removes earlier props, so a second call would hang another set beside the first.
void CharacterAssetLook::Setup(const CharacterAsset& asset) const {
  // Without meshes or a body texture the props are left out as well.
  if (Meshes.empty() || !asset.BodyTexture) return;
  SetupBody(asset.BodyTexture);
  SetupProps(asset.Props);
}

void CharacterAssetLook::SetupBody(const Ref<Texture>& texture) const {
  auto material = Textured(BodyMaterial, texture);
  for (auto& mesh : Meshes) mesh->SetMaterial(material);
}

void CharacterAssetLook::SetupProps(const std::vector<CharacterProp>& props) const {
  for (auto& prop : props) {
    // Leaves the whole method, not just this prop: those before it stay on, those after it aren't
    // tried.
    if (prop.Bone.empty() || !prop.Prop || !prop.Texture)
      return Log::Warning("CharacterAssetRig {} not configured properly", Owner().Name());
    auto bone = TryGetBoneTransform(prop.Bone);
    if (!bone) return Log::Warning("PropTransform for {} not configured properly", prop.Bone);
    auto worn = Instantiate(prop.Prop, bone.Get(), Transform::Keep::WorldPlace);
    // The prop needs a Renderer on its topmost object.
    worn->GetComponent<Renderer>()->SetMaterial(Textured(PropsMaterial, prop.Texture));
  }
}

Ref<Transform> CharacterAssetLook::TryGetBoneTransform(std::string_view bone) const {
  // If a name occurs twice, the first entry counts.
  auto found = std::ranges::find(PropsTransforms, bone, &PropsTransform::Bone);
  return found == PropsTransforms.end() ? nullptr : found->Transform;
}

}  // namespace legacy
