#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/ui/billboards/BillboardView.h"

namespace engine {
class Tween;
}

namespace ui::billboards {

// What a poster's shader calls its picture, and the float that goes from 0, hidden, to 1, shown.
struct PosterProperties {
  std::string PosterProperty = "_PosterMap";
  std::string TransitionProperty = "_Transition";

  bool AreIn(const Material& material) const {
    return material.Has(PosterProperty) && material.Has(TransitionProperty);
  }
};

// Shows posters in turn while their view is enabled: each fades in, stays and fades out. A single one stays for good.
class PosterChangeLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<BillboardView> View;
    std::vector<Ref<Texture>> Textures;
    // Nobody else may use them.
    std::vector<Ref<Material>> Materials;
    PosterProperties Properties;
    float ShowTime = 0;
    float TransitionTime = 1;
  };

  explicit PosterChangeLogic(Ctx ctx);

 private:
  void OnDispose() override;

  void PlayAnimation();
  Ref<Tween> Fade(float from, float to);
  void SetTransition(float value);
  void SetNextTexture();

  Ctx _ctx;
  PropertyId _posterId, _transitionId;
  size_t _textureIndex = 0;
  Ref<Tween> _loopTween;
};

}  // namespace ui::billboards
