#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Material;
class Renderer;
class SceneObject;
class Texture;
class Transform;
}  // namespace engine

namespace legacy {

// Something that a character wears or holds.
struct CharacterProp {
  std::string Bone;
  Ref<SceneObject> Prop;
  Ref<engine::Texture> Texture;

  void Fields(engine::Fields& f);
};

// What makes one character out of a figure that several share.
class CharacterAsset final : public Component {
 public:
  // The name of the figure.
  std::string Basemesh;
  Ref<Texture> BodyTexture;
  std::vector<CharacterProp> Props;

  void Fields(engine::Fields& f) override;
};

// Such a figure.
class CharacterAssetLook final : public Component {
 public:
  struct PropsTransform {
    std::string Bone;
    Ref<engine::Transform> Transform;

    void Fields(engine::Fields& f);
  };

  std::vector<PropsTransform> PropsTransforms;
  Ref<Material> PropsMaterial, BodyMaterial;
  std::vector<Ref<Renderer>> Meshes;

  void Fields(engine::Fields& f) override;

  // Makes it this character, once. One without a texture leaves it as it is.
  void Setup(const CharacterAsset& asset) const;
  // Nothing when there is no such bone.
  Ref<Transform> TryGetBoneTransform(std::string_view bone) const;

 private:
  void SetupBody(const Ref<Texture>& texture) const;
  void SetupProps(const std::vector<CharacterProp>& props) const;
};

}  // namespace legacy
